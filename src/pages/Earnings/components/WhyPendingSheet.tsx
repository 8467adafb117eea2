import type { RefObject } from 'react'
import { MessageSheet } from '../../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../../components/sheets/Sheet'

export function WhyPendingSheet({ ref, days }: { ref: RefObject<SheetHandle | null>; days: number }) {
  return (
    <MessageSheet
      ref={ref}
      title="Why are my points pending?"
      message={`To receive these points you will need to wait ${days} days and we will automatically add them to your balance.`}
      buttonText="Close"
    />
  )
}
