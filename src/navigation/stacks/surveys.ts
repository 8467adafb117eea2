import type { TaskRecord } from '../../api/records/task'
import { page } from '../page'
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
  SurveyHome: { screen: page(() => import('../../pages/Surveys/SurveyHome'), 'SurveyHome') },
  Survey: { screen: page(() => import('../../pages/Surveys/Survey'), 'Survey'), needsParams: true },
  EthnicitySurvey: { screen: page(() => import('../../pages/Surveys/EthnicitySurvey'), 'EthnicitySurvey') },
  AppReviewSurvey: { screen: page(() => import('../../pages/Surveys/AppReviewSurvey'), 'AppReviewSurvey') },
  BitLabSurveyWall: { screen: page(() => import('../../pages/Surveys/BitLabsSurveyWall'), 'BitLabsSurveyWall') },
  EmbeddedSurveysWebView: {
    screen: page(() => import('../../pages/Surveys/EmbeddedSurveysWebView'), 'EmbeddedSurveysWebView'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SurveysMain {}
  }
}
