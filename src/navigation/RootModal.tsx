import { useCallback, type ComponentType } from 'react'
import { useAppDispatch, useAppSelector } from '../store/hooks'
import { hideModal, type ModalId } from '../store/modal/modalSection'
import { BaseModal } from './dialogs/BaseModal'
import {
  ErrorModal,
  SyncingReceiptModal,
  SyncingReceiptModalNew,
  UnlinkReceiptModal,
  UnlinkReceiptModalNew,
  type BodyProps,
} from './dialogs/dialogBodies'

const MODAL_COMPONENTS: { [Id in ModalId]: ComponentType<BodyProps<Id>> } = {
  Error: ErrorModal,
  OutcomeOpen: ErrorModal,
  SyncingReceipt: SyncingReceiptModal,
  SyncingReceiptModalNew,
  UnlinkReceiptModal,
  UnlinkReceiptModalNew,
}

const LABELS: { [Id in ModalId]?: string } = { Error: 'Error', OutcomeOpen: 'Not confirmed yet' }

/** Renders the dialog held in the `modal` section, above every screen. */
export function RootModal() {
  const dispatch = useAppDispatch()
  const { id, modalProps, serial, verticalPercent, horizontalPercent, hideCloseButton } = useAppSelector(
    (state) => state.modal,
  )
  const hide = useCallback(() => void dispatch(hideModal(serial)), [dispatch, serial])

  if (!id || !MODAL_COMPONENTS[id]) return null
  // The section gives each id the properties of its own body.
  const Body = MODAL_COMPONENTS[id] as ComponentType<{ hide: () => void }>
  return (
    <BaseModal
      {...{ verticalPercent, horizontalPercent, hideCloseButton }}
      label={LABELS[id] ?? 'Receipts'}
      hide={hide}
    >
      <Body key={serial} {...modalProps} hide={hide} />
    </BaseModal>
  )
}
