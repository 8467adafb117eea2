import { FormButton } from '../../../components/buttons/FormButton'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { PointsCircle } from './PointsCircle'
import { SurveyHeader } from './SurveyHeader'

/** The last page of a survey that has paid. */
export const SurveySuccess = ({ points, onClose }: { points: number; onClose: () => void }) => (
  <SuccessPage
    header={<SurveyHeader onClose={onClose} />}
    picture={<PointsCircle points={points} />}
    message={`You just earned ${points} points for completing the survey.`}
    footer={<FormButton isPrimary title="Continue" onPress={onClose} />}
  />
)
