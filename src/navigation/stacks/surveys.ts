import type { TaskRecord } from '../../api/records/task'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type SurveysMain = {
  SurveyHome: undefined
  Survey: { task: TaskRecord }
  EthnicitySurvey: undefined
  AppReviewSurvey: undefined
  BitLabSurveyWall: { isOffer?: boolean } | undefined
  EmbeddedSurveysWebView: { url: string }
}

export const surveysMain: RouteTable<SurveysMain> = {
  SurveyHome: { screen: placeholder },
  Survey: { screen: placeholder, needsParams: true },
  EthnicitySurvey: { screen: placeholder },
  AppReviewSurvey: { screen: placeholder },
  BitLabSurveyWall: { screen: placeholder },
  EmbeddedSurveysWebView: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SurveysMain {}
  }
}
