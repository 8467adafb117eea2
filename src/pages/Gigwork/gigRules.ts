import { orLocalPage } from '../../api/settings'
import { isRecord, parseJson, textOf } from '../../utils/records'
import { withQuery } from '../../utils/webAddress'
import type { GigworkList } from './categories'
import { GIGWORK_JOBS, type GigworkJob } from './jobs'

const DEFAULT_GIG = GIGWORK_JOBS[0]

export const gigsIn = (list: GigworkList) =>
  GIGWORK_JOBS.filter(({ categories }) => list === 'all' || categories.includes(list))

export const gigTitled = (title: string) => GIGWORK_JOBS.find((job) => job.title === title) ?? DEFAULT_GIG

export function applyAddress({ link: { site, path = '', userIdAs = [] } }: GigworkJob, userId: number | null) {
  const sites = parseJson(process.env.EXPO_PUBLIC_GIG_SITES)
  const address = orLocalPage(isRecord(sites) ? textOf(sites[site]) : undefined, site)
  return withQuery(address + path, Object.fromEntries(userIdAs.map((key) => [key, userId])))
}
