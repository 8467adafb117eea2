import { expect, test } from 'vitest'
import { healthOf, linkHealthSource } from '../../../server/api/health'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { logout } from '../auth/authOperations'
import { fresh } from '../freshFetch'
import { hasDueReports, sendOwed } from '../owed/sendOwed'
import {
  disconnectAppleHealthKitConnection,
  disconnectGoogleFitConnection,
  getHealthSources,
  saveAppleHealthKitConnection,
  saveGoogleFitConnection,
} from './healthOperations'
import { linkHealth } from './linkHealth'
import { unlinkHealth } from './unlinkHealth'

const PLATFORMS = [
  ['ios', 'AppleHealth', 'POST /health/applehealth/disconnect', saveAppleHealthKitConnection],
  ['android', 'GoogleFit', 'POST /health/googlefit/disconnect', saveGoogleFitConnection],
] as const

test.each(PLATFORMS)(
  'on %s a source that was switched off without the server is unlinked later, after a log-out and a restart too',
  async (os, type, unlink) => {
    const { server, dispatch, state, persistor } = await startTestApp({ user: 'ann', os })
    linkHealthSource(server.account('ann'), type)
    await dispatch(getHealthSources())
    const endOutage = server.always(unlink, 'offline')
    expect(await dispatch(unlinkHealth())).toBe(false)
    expect(state().modal.id).toBe('')
    await dispatch(logout({ isUserInitiated: true }))
    await persistor.flush()
    endOutage()

    const restarted = await startStore()
    await restarted.signIn('ann')
    await restarted.dispatch(getHealthSources())
    await restarted.dispatch(sendOwed())
    expect(healthOf(server.account('ann')).sources).toMatchObject([{ isDeleted: true }])
    expect(hasDueReports(restarted.state())).toBe(false)
  },
)

test.each(PLATFORMS)('on %s a source that is linked again stays linked', async (os, type, unlink, link) => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann', os })
  linkHealthSource(server.account('ann'), type)
  await dispatch(getHealthSources())
  server.next(unlink, 400)
  await dispatch(unlinkHealth())
  expect(hasDueReports(state())).toBe(true)
  await dispatch(link())
  expect(hasDueReports(state())).toBe(false)
})

test.each([
  ['ios', 'AppleHealth', 'HealthKit.getStepCount', 'POST /health/applehealth/disconnect'],
  ['android', 'GoogleFit', 'GoogleFit.authorise', 'POST /health/googlefit/disconnect'],
] as const)('on %s an unlink that is sent again does not cut off a new link', async (os, type, access, unlink) => {
  const { server, phone, dispatch } = await startTestApp({ user: 'ann', os })
  linkHealthSource(server.account('ann'), type)
  await dispatch(getHealthSources())
  server.next(unlink, 400)
  await dispatch(unlinkHealth())

  phone.next(access, 'late')
  const linking = dispatch(linkHealth(type, 'control'))
  await expect.poll(() => phone.callsTo(access)).toHaveLength(1)
  await dispatch(sendOwed())
  phone.emit('Phone.lateAnswers')
  expect(await linking).toBe('linked')
})

test.each(PLATFORMS)(
  'on %s a source that is switched off while a list from before its link arrives is still unlinked',
  async (os, type, unlink) => {
    const { server, dispatch } = await startTestApp({ user: 'ann', os })
    const ann = server.account('ann')
    const answer = server.hold('GET /health/sources')
    const reading = dispatch(getHealthSources())
    await expect.poll(() => server.calls('GET /health/sources')).toHaveLength(1)
    linkHealthSource(ann, type)
    server.next(unlink, 400)
    const unlinking = dispatch(unlinkHealth())
    answer()
    await Promise.all([reading, unlinking])

    await dispatch(fresh(getHealthSources()))
    await dispatch(sendOwed())
    expect(healthOf(ann).sources).toMatchObject([{ isDeleted: true }])
  },
)

const DISCONNECT = { AppleHealth: disconnectAppleHealthKitConnection, GoogleFit: disconnectGoogleFitConnection }

test.each(
  PLATFORMS.flatMap(([os, type, unlink]) => [
    { os, type, unlink, place: 'here' },
    { os, type, unlink, place: 'on another phone' },
  ]),
)('once $type is unlinked $place, a link that is made elsewhere later stays', async ({ place, os, type, unlink }) => {
  const { server, dispatch } = await startTestApp({ user: 'ann', os })
  const ann = server.account('ann')
  const source = linkHealthSource(ann, type)
  await dispatch(getHealthSources())
  server.next(unlink, 400)
  await dispatch(unlinkHealth())

  if (place === 'here') await dispatch(DISCONNECT[type]())
  else {
    source.isDeleted = true
    await dispatch(fresh(getHealthSources()))
  }
  linkHealthSource(ann, type)
  await dispatch(fresh(getHealthSources()))
  await dispatch(sendOwed())
  expect(healthOf(ann).sources).toMatchObject([{ isDeleted: false }])
})
