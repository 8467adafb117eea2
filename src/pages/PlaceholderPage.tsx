import { useRoute } from '@react-navigation/native'
import type { PropsWithChildren } from 'react'
import { GoBackButton } from '../components/GoBackButton'
import { Notice } from '../components/Notice'

const inWords = (routeName: string) => routeName.replace(/([a-z])([A-Z\d])/g, '$1 $2').replace(/[-_]/g, ' ')

/** Its children are what the page offers already. */
export function PlaceholderPage({ children }: PropsWithChildren) {
  const { name } = useRoute()
  return (
    <Notice
      picture="hourglass"
      title={inWords(name)}
      message="This page is on its way."
      footer={
        <>
          <GoBackButton isPrimary />
          {children}
        </>
      }
    />
  )
}
