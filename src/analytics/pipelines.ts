import { config } from '../api/config'
import type { User } from '../api/records/user'
import { AppState } from '../native/AppState'
import { Device } from '../native/Device'
import { Segment, type Pipeline } from '../native/Segment'
import { os } from '../utils/platform'
import type { Properties } from './analytics'
import { guarded } from './crashLog'
import { MASTER_EVENTS_EXCLUDED_EVENTS } from './excludedEvents'

type AppEvent = { name: string; properties?: Properties; userId: number; cohorts: Record<string, string> }

export function createPipelines() {
  const create = (pipeline: Pipeline, writeKey: string, flushAt: number) =>
    Segment.create(pipeline, writeKey, { trackAppLifecycleEvents: false, flushAt })
  void guarded('createPipelines', () => create('main', config.SEGMENT_KEY, 5))
  void guarded('createPipelines', () => create('masterEvents', config.APP_MASTER_EVENTS_SEGMENT_KEY, 10))
}

/** The user id that events are sent under, if any. */
export function identifiedUserId(): string | undefined {
  try {
    return Segment.userIds.main
  } catch {
    return undefined
  }
}

function send(pipeline: Pipeline, userId: number, name: string, properties: Properties) {
  if (!Segment.userIds[pipeline]) Segment.identify(pipeline, String(userId), {})
  Segment.track(pipeline, name, { userId, ...properties, appState: AppState.current })
}

export function trackAnalytics({ name, properties = {}, userId }: AppEvent) {
  void guarded('trackAnalytics', () => send('main', userId, name, properties))
}

export function logToAppMasterEventsSegment({ name, properties, userId, cohorts }: AppEvent) {
  if (MASTER_EVENTS_EXCLUDED_EVENTS.has(name)) return
  void guarded('logToAppMasterEventsSegment', () =>
    send('masterEvents', userId, 'appEvent', {
      appUserId: userId,
      appEventName: name,
      ...(properties && { appEventProperties: JSON.stringify(properties) }),
      experiments: JSON.stringify(cohorts),
    }),
  )
}

export function identifyAnalytics(user: User, traits: Properties) {
  void guarded('identifyAnalytics', () =>
    Segment.identify('main', String(user.id), {
      email: user.email,
      phone: user.phoneNumber,
      createdAt: user.createdAt.toString(),
      firstName: user.firstName,
      lastName: user.lastName,
      points: user.points,
      allTimePoints: user.allTimePoints,
      platform: os,
      version: Device.appVersion,
      build: Device.buildNumber,
      ...(os === 'ios' && { idfv: Device.vendorId }),
      ...traits,
    }),
  )
}

export function logIdentifyToAppMasterEventsSegment(user: User) {
  void guarded('logIdentifyToAppMasterEventsSegment', () => Segment.identify('masterEvents', String(user.id), {}))
}

export function resetAnalytics() {
  void guarded('resetAnalytics', () => Segment.reset('main'))
  void guarded('resetAnalytics', () => Segment.reset('masterEvents'))
}
