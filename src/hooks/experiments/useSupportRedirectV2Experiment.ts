import { shallowEqual } from 'react-redux'
import type { CurrentUser } from '../../api/records/user'
import { useAppSelector } from '../../store/hooks'
import { os } from '../../utils/platform'
import { isRecord } from '../../utils/records'
import { useExperiment } from './useExperiment'

const GAMING = ['user_id', 'email', 'operating_system'] as const
const GENERAL = ['user_id', 'email', 'phone_number'] as const

/** The topics of cohort "v2", each with the placeholders that are filled in its link. */
const TOPICS = {
  adjoe: GAMING,
  besitos: GAMING,
  adgem: GAMING,
  revu: GAMING,
  native_game: GAMING,
  native_offer: GAMING,
  native_game_support_flow: GAMING,
  native_offer_support_flow: GAMING,
  other: GENERAL,
  cashout: GENERAL,
  receipt_scanning: GENERAL,
  linking_account: GENERAL,
  data_privacy: GENERAL,
  other_points: GENERAL,
  different_question: GENERAL,
}

/** Every other cohort has one link for everything. */
const ONE_TOPIC = { all: ['user_id'] } as const

/** Addresses of the help desk. "{offer}", "{offer_goals}" and "{last_goal}" are left for the page that knows them. */
export type SupportLinks = Partial<Record<keyof typeof TOPICS | 'all', string>>

function fillLinks(
  value: unknown,
  cohortName: string,
  user: Pick<CurrentUser, 'id' | 'email' | 'phoneNumber'>,
): SupportLinks {
  const templates = isRecord(value) && isRecord(value.links) ? value.links : {}
  const facts = {
    user_id: user.id ?? '',
    email: user.email,
    operating_system: os,
    phone_number: user.phoneNumber.replace('+1', ''),
  }
  const fill = (link: string, name: keyof typeof facts) => link.replace(`{${name}}`, encodeURIComponent(facts[name]))

  const topics = Object.entries<readonly (keyof typeof facts)[]>(cohortName === 'v2' ? TOPICS : ONE_TOPIC)
  const links = topics.flatMap(([topic, placeholders]) => {
    const template = templates[topic]
    return typeof template === 'string' ? [[topic, placeholders.reduce(fill, template)]] : []
  })
  return Object.fromEntries(links)
}

export function useSupportRedirectV2Experiment() {
  const { isExperimentEnabled, cohortName, value } = useExperiment('SUPPORT_REDIRECT_V2_01')
  // Not the whole user: the sidebar would re-render with every claim.
  const user = useAppSelector(({ auth }) => {
    const { id, email, phoneNumber } = auth.currentUser
    return { id, email, phoneNumber }
  }, shallowEqual)
  return {
    isSupportRedirectV2ExperimentEnabled: isExperimentEnabled,
    cohortName,
    experimentValue: value,
    links: fillLinks(value, cohortName, user),
  }
}
