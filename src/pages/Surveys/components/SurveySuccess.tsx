import type { ComponentProps } from 'react'
import { FormButton } from '../../../components/buttons/FormButton'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { PointsCircle } from './PointsCircle'
import { SurveyHeader } from './SurveyHeader'

type Props = ComponentProps<typeof SuccessPage> & { points: number; onClose: () => void }

/** The last page of a survey that has paid. */
export function SurveySuccess({ points, onClose, ...overrides }: Props) {
  return (
    <SuccessPage
      header={<SurveyHeader onClose={onClose} />}
      picture={<PointsCircle points={points} />}
      message={`You just earned ${points} points for completing the survey.`}
      footer={<FormButton isPrimary title="Continue" onPress={onClose} />}
      {...overrides}
    />
  )
}
