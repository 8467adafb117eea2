import { useRoute } from '@react-navigation/native'
import { GoBackButton } from '../components/buttons/GoBackButton'
import { Notice } from '../components/feedback/Notice'

const inWords = (routeName: string) => routeName.replace(/([a-z])([A-Z\d])/g, '$1 $2').replace(/[-_]/g, ' ')

export function PlaceholderPage() {
  const { name } = useRoute()
  return (
    <Notice
      picture="hourglass"
      title={inWords(name)}
      message="This page is on its way."
      footer={<GoBackButton isPrimary />}
    />
  )
}
