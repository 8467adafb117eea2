import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import { createInAppMessaging } from './inAppMessaging'
import { formAnswerOf } from './messageEvents'

async function startMessaging() {
  const app = await startTestApp({ user: 'ann' })
  const host = createInAppMessaging()
  const count = (call: string) => app.phone.callsTo(`CustomerIO.${call}`).length
  const send = (eventType: string, fields = {}) => app.phone.emit(`CustomerIO.${eventType}`, { eventType, ...fields })

  const show = () => host(1001, app.dispatch)
  async function showAndListen() {
    const before = count('onInAppMessage')
    const hide = show()
    await vi.waitFor(() => expect(count('onInAppMessage')).toBe(before + 1))
    return hide
  }
  return { ...app, count, send, show, showAndListen }
}

test.each([
  ['requeue-Loans', 'Loans', 'FEATURE_FORM_NOT_YET'],
  ['form:not-interested-Credit Boost', 'Credit Boost', 'FEATURE_FORM_NOT_INTERESTED'],
  ['not-interested-requeue-a-requeue-b', 'a-requeue-b', 'FEATURE_FORM_NOT_YET'],
  ['requeue-', undefined, undefined],
  ['close', undefined, undefined],
])('the action "%s" answers for %s', (actionName, feature, interaction) => {
  const answer = formAnswerOf(actionName)
  expect([answer?.feature, answer?.interaction]).toEqual([feature, interaction])
})

test('the SDK starts once; a host that went away identifies nobody and hears nothing', async () => {
  const { phone, count, send, show, showAndListen } = await startMessaging()
  show()()
  const hide = await showAndListen()
  expect(phone.callsTo('CustomerIO.identify')).toEqual([['1001']])

  hide()
  send('messageDismissed')
  expect(count('dismissMessage')).toBe(0)

  await showAndListen()
  expect([count('start'), count('identify')]).toEqual([1, 2])
})

test('after a failed start the next host tries again', async () => {
  const { phone, count, show, showAndListen } = await startMessaging()
  phone.next('CustomerIO.start', 'failure')
  show()
  await vi.waitFor(() => expect(phone.callsTo('CrashLog.log')).toHaveLength(1))

  await showAndListen()
  expect([count('start'), count('identify')]).toEqual([2, 1])
})

test('of events in quick succession the last is reported; an error without a message is ignored', async () => {
  const { phone, count, send, showAndListen } = await startMessaging()
  const hide = await showAndListen()
  send('messageShown', { messageId: 'm1' })
  send('messageDismissed', { messageId: 'm1' })
  send('errorWithMessage')
  hide()

  await vi.waitFor(() => expect(phone.events('InAppMessageDismissed')).toMatchObject([{ messageId: 'm1' }]))
  expect([...phone.events('InAppMessageShown'), ...phone.events('InAppMessageError')]).toEqual([])
  expect(count('dismissMessage')).toBe(1)
})

test('an answer that cannot be saved is reported and refreshes the features all the same', async () => {
  const { phone, server, send, showAndListen } = await startMessaging()
  await showAndListen()
  server.next('POST /features/saveUserFeatureInteraction', 400)
  send('messageActionTaken', { actionName: 'not-interested-Loans' })

  await expect
    .poll(() => phone.events('FeatureFormNotInterested'), { timeout: 4000 })
    .toMatchObject([{ feature: 'Loans' }])
  expect(server.calls('GET /features')).toHaveLength(1)
})
