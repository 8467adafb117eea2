import { CloseButton } from '../../../components/buttons/CloseButton'
import { TitleBar } from '../../../components/layout/TitleBar'

const CLOSE_HIT_SLOP = { top: 20, bottom: 20, left: 35, right: 35 }

export function SurveyHeader({ onClose }: { onClose: () => void }) {
  return <TitleBar right={<CloseButton hitSlop={CLOSE_HIT_SLOP} onPress={onClose} />} />
}
