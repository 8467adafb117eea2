import appleHealth from '../../../assets/Health/AppleHealthIcon.png'
import appleHealthLinked from '../../../assets/Health/AppleHealthIconConnectedBg.png'
import appleHealthInError from '../../../assets/Health/AppleHealthIconErrorBg.png'
import googleFit from '../../../assets/Health/GoogleFitIcon.png'
import googleFitLinked from '../../../assets/Health/GoogleFitIconConnectedBg.png'
import googleFitInError from '../../../assets/Health/GoogleFitIconError.png'
import { ReadView } from '../../../components/feedback/ReadView'
import { Picture } from '../../../components/pictures/Picture'
import { goTo, nav } from '../../../hooks/navigation'
import { getHealthSources } from '../../../store/health/healthOperations'
import { healthPlatform } from '../../../store/health/healthPlatforms'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { os } from '../../../utils/platform'
import { weeklyText } from '../../../utils/points'
import { useHealthRow } from '../useHealthRow'
import { ClassicBlock } from './ClassicBlock'
import { CLASSIC_ICON_SIZE, ClassicRow, Detail, GREY_ARROW, grounds, ORANGE_ARROW } from './ClassicRow'

const ICONS = {
  ios: { UNLINKED: appleHealth, LINKED: appleHealthLinked, ERROR: appleHealthInError },
  android: { UNLINKED: googleFit, LINKED: googleFitLinked, ERROR: googleFitInError },
}

const TONES = { UNLINKED: 'offer', LINKED: 'dimmed', ERROR: 'warning' } as const

export function HealthAccountList() {
  const points = useAmount('healthkit_weekly')
  const { title, status, isKnown, detail, trackDetails, startLink } = useHealthRow(
    useAppSelector(healthPlatform().selectPromisedPoints),
  )

  function openDetails() {
    trackDetails()
    goTo(nav, healthPlatform().detailsRoute)
  }

  return (
    <ClassicBlock
      title="Health"
      subtitle={`Earn [${weeklyText(points)}] for each health account by syncing your health metrics`}
    >
      <ReadView read={getHealthSources} what="your health data" isKnown={isKnown}>
        <ClassicRow
          title={title}
          icon={<Picture source={ICONS[os][status]} size={CLASSIC_ICON_SIZE} />}
          right={status === 'ERROR' ? ORANGE_ARROW : GREY_ARROW}
          style={[grounds[status], status === 'ERROR' && grounds.outlined]}
          onPress={status === 'UNLINKED' ? startLink : openDetails}
        >
          <Detail tone={TONES[status]} text={detail} />
        </ClassicRow>
      </ReadView>
    </ClassicBlock>
  )
}
