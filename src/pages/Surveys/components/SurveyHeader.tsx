import { CloseButton } from '../../../components/buttons/CloseButton'
import { WIDER_HIT_SLOP } from '../../../components/buttons/hitSlop'
import { TitleBar } from '../../../components/layout/TitleBar'

export function SurveyHeader({ onClose }: { onClose: () => void }) {
  return <TitleBar right={<CloseButton hitSlop={WIDER_HIT_SLOP} onPress={onClose} />} />
}
