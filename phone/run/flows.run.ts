import { expect, jest, test } from '@jest/globals'
import { act, fireEvent, screen, within } from '@testing-library/react-native/pure'
import { useKeepAwake } from 'expo-keep-awake'
import {
  addNotificationResponseReceivedListener,
  registerTaskAsync,
  type NotificationResponse,
} from 'expo-notifications'
import { defineTask } from 'expo-task-manager'
import { openBrowserAsync, WebBrowserResultType } from 'expo-web-browser'
import { AccessibilityInfo, Alert, Keyboard, Linking, Modal, TextInput } from 'react-native'
import { controlsOf } from '../../server/api/app'
import { TEXTED_CODE } from '../../server/api/session'
import { playPartners } from '../../simulator/playPartners'
import { analytics } from '../../src/analytics/analytics'
import { openWaitingPage } from '../../src/hooks/retailers/waitingRuns'
import { FaceTecModule } from '../../src/native/FaceTecModule'
import { Microblink } from '../../src/native/Microblink'
import { openInApp } from '../../src/native/openInApp'
import { PackageStats } from '../../src/native/PackageStats'
import { getTimeUntilPSTMidnight } from '../../src/pages/DailyGame/shared/games'
import type { RunOutcome } from '../../src/store/linkedAccount/runOutcome'
import { showError } from '../../src/store/modal/modalSection'
import { os } from '../../src/utils/platform'
import { pause, SECOND } from '../../src/utils/time'
import { systemLinks } from '../systemLinks'
import {
  app,
  expectRoute,
  front,
  press,
  runOnPhone,
  server,
  setAppState,
  signIn,
  swipeBack,
  type,
  until,
} from './phone'

// These tests follow one user through one start of the app, in order.
runOnPhone()

const shownPoints = () => app.store.getState().auth.currentUser.points

test('the launch screen leads to the sign-in', async () => {
  for (let taps = 0; taps < 5; taps++) await press('Next slide')
  await press('Get Started')
  await expectRoute('PhoneSignin')
})

test('no code is sent to the number before its last correction, if that comes together with "Next"', async () => {
  await type('Phone Number', '+12133734253')
  const next = await until(() => front().getByRole('button', { name: 'Next', disabled: false }))
  await act(async () => {
    fireEvent.changeText(front().getByLabelText('Phone Number'), '+12133734252')
    fireEvent.press(next)
  })
  expect(server.calls('POST /user/sendVerificationCode')).toEqual([])
})

test('letters that a busy phone hands over all at once are no paste, and the last ones are sent too', async () => {
  await signIn('cleo', 'OnboardingNameEmail')
  const field = (name: string) => front().getByLabelText(name)
  const typeAtOnce = (name: string, ...texts: string[]) =>
    texts.forEach((text) => fireEvent.changeText(field(name), text))
  const focuses = jest.mocked(TextInput.prototype.focus).mock
  const focused = () => (focuses.contexts as TextInput[]).map(({ props }) => props['aria-label'])

  act(() => typeAtOnce('First Name', 'J', 'Jo', 'Jon'))
  await act(() => pause(200))
  expect(focused()).not.toContain('Last Name')
  act(() => typeAtOnce('First Name', 'Jonathan'))
  await until(() => expect(focused()).toContain('Last Name'))

  await type('Last Name', 'Park')
  await type('Email', 'jon@example.c')
  await act(async () => {
    typeAtOnce('Email', 'jon@example.co', 'jon@example.com')
    fireEvent(field('Referral Code'), 'submitEditing')
  })
  await expectRoute('OnboardingWelcomePage')
  expect(server.account('cleo').user).toMatchObject({ name: 'Jonathan Park', email: 'jon@example.com' })
  await signIn('ann')
})

test('a claim adds its points, and a screen reader names the next one', async () => {
  const { user } = server.account('ann')
  const before = user.points
  // The daily ad's card has a "Claim" too, and may be there before the deck's.
  await press('Claim', 'button', () => within(front().getByLabelText('Claims')))
  await until(() => expect(user.points).toBeGreaterThan(before))
  await until(() => expect(shownPoints()).toBe(user.points))
  const next = expect.stringMatching(/^Next: .+, \d+ PTS$/)
  expect(AccessibilityInfo.announceForAccessibilityWithOptions).toHaveBeenCalledWith(next, { queue: true })
})

test('a screen reader also names a refused claim that comes back on top', async () => {
  const say = jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mockClear()
  const named = () => say.mock.calls.map(([text]) => text).filter((text) => text.startsWith('Next: '))
  server.next('PUT /tasks/:id', 400)
  await press('Claim', 'button', () => within(front().getByLabelText('Claims')))
  await until(() => expect(new Set(named()).size).toBe(2))
})

test('a cash-out is paid', async () => {
  await act(async () => app.open('Cashout'))
  await press('Select')
  await press('Checkbox Button Tap to Accept Terms', 'checkbox')
  await press('Begin Cash Out')
  // With the blank that a phone's keyboard adds to a completed address.
  await type('Email', 'pay@example.com ')
  await type('Confirm Email', 'pay@example.com')
  await press('Continue')
  await type('Code', TEXTED_CODE)
  await press('Verify')
  await until(() => front().getByText('Cash Out Successful'))
  await press('Finish')
  await expectRoute('CashoutRokt')
  await press('Close')
  await expectRoute('TaskList')
  expect(server.account('ann').user.points).toBe(0)
  await until(() => expect(shownPoints()).toBe(0))
})

test("an iPhone's swipe back leaves a page, but not the wait for a shop, which keeps it awake", async () => {
  act(() => app.open('ChallengesHome'))
  await expectRoute('ChallengesHome')
  await swipeBack()
  await expectRoute(os === 'ios' ? 'TaskList' : 'ChallengesHome')

  let settle!: (outcome: RunOutcome) => void
  const outcome = new Promise<RunOutcome>((resolve) => (settle = resolve))
  act(() => app.open('LinkAccountStartNew', { retailerId: 'amazon' }))
  await expectRoute('LinkAccountStartNew')
  act(() => openWaitingPage('RetailerSyncLoading', { retailer: 'amazon', action: 'Sync' }, outcome))
  await expectRoute('RetailerSyncLoading')
  // Expo keeps development builds awake too, but passes a tag.
  expect(useKeepAwake).toHaveBeenCalledWith(undefined, expect.anything())
  await swipeBack()
  settle({ end: 'succeeded' })
  await expectRoute('RetailerSuccess')
  act(() => app.open('TaskList'))
})

test('a screen reader hears the name of a switch, and the question that it leads to instead of the page', async () => {
  act(() => app.open('DataControlCenter'))
  const research = await until(() => front().getByLabelText('Market Research'))
  expect(research.props.accessibilityLabel).toBe('Market Research')
  await until(() => expect(research.props.value ?? research.props.on).toBe(true))

  fireEvent(research, 'change', { nativeEvent: { value: false } })
  const { sendAccessibilityEvent } = jest.mocked(AccessibilityInfo)
  await until(() => expect(sendAccessibilityEvent).toHaveBeenCalledTimes(1))
  const [[target, event]] = sendAccessibilityEvent.mock.calls
  const question = 'Are you sure you want to turn off Data Dividends?'
  expect(target).toMatchObject({ props: { accessible: true, 'aria-label': question } })
  expect(event).toBe(os === 'ios' ? 'focus' : 'viewHoverEnter')
  expect(screen.queryByTestId('front-page')).toBeNull()
  expect(screen.queryByLabelText('Leave the sheet')).toBeNull()

  await press('No - Keep Earning More', 'button', () => screen)
  await until(() => expect(research.props.value ?? research.props.on).toBe(true))
  front()
  act(() => app.open('TaskList'))
})

test('an iPhone shows an error in the app itself, because iOS drops a Modal that opens under a web page', async () => {
  act(() => void app.store.dispatch(showError('Wrong code.')))
  await until(() => screen.getByText('Wrong code.'))
  expect(screen.UNSAFE_queryAllByType(Modal)).toHaveLength(os === 'ios' ? 0 : 1)
  if (os === 'ios') {
    const { sendAccessibilityEvent } = jest.mocked(AccessibilityInfo)
    const title = expect.objectContaining({ props: expect.objectContaining({ 'aria-label': 'Error' }) })
    await until(() => expect(sendAccessibilityEvent).toHaveBeenLastCalledWith(title, 'focus'))
  }
  await press('Close', 'button', () => within(screen.getAllByLabelText('Error').at(-1)!))
  await until(() => expect(screen.queryByText('Wrong code.')).toBeNull())
})

test('a page that an iPhone cannot show in the app opens in the system browser', async () => {
  jest.mocked(openBrowserAsync).mockResolvedValueOnce({ type: WebBrowserResultType.LOCKED })
  const address = 'https://example.com/payout'
  await openInApp(address)
  expect(Linking.openURL).toHaveBeenLastCalledWith(address)
  // Android has one option for the bars, which hides the address bar.
  expect(openBrowserAsync).toHaveBeenLastCalledWith(
    address,
    expect.objectContaining({ enableBarCollapsing: os === 'android' }),
  )
})

test("a link's page stays, although Android reports the closing of the web page only afterwards", async () => {
  act(() => app.open('EmailLinkHelpPage'))
  jest.mocked(openBrowserAsync).mockResolvedValueOnce({ type: WebBrowserResultType.OPENED })
  await press('Email/Password not working')
  await setAppState('background')

  const [[, onUrl]] = jest.mocked(Linking.addEventListener).mock.calls
  await act(async () => onUrl({ url: 'zuvi://open?screen=billNegotiation' }))
  await setAppState('active')
  await expectRoute('BillNegotiationStart')
  act(() => app.open('TaskList'))
})

test("no page replaces the insurer's window, and it opens anew once the phone has ended it", async () => {
  act(() => app.open('InsuranceSavings', { screen: 'InsuranceSavingsWidget' }))
  const page = await until(() => front().getByLabelText('Trellis'))
  const url = 'https://insurer.example/sign-in'
  const mayLoad = (isTopFrame?: boolean) => page.props.onShouldStartLoadWithRequest({ url, isTopFrame })
  expect([mayLoad(false), mayLoad(os === 'ios' || undefined)]).toEqual([true, false])

  fireEvent(page, os === 'ios' ? 'contentProcessDidTerminate' : 'renderProcessGone')
  expect(front().queryByLabelText('Trellis')).toBeNull()
  fireEvent.press(front().getByText('Try again'))
  front().getByLabelText('Trellis')
  act(() => app.open('TaskList'))
})

test('who wants to delete the account can, although the phone ends the survey each time', async () => {
  act(() => app.open('DeleteAccount'))
  await press('Yes, delete my Zuvi account')
  const survey = () => front().getByLabelText('Survey')
  const load = () => fireEvent(survey(), 'message', { nativeEvent: { url: 'about:blank', data: 'onReady' } })
  load()
  expect(front().queryByText('Delete without the survey')).toBeNull()

  fireEvent(survey(), os === 'ios' ? 'contentProcessDidTerminate' : 'renderProcessGone')
  fireEvent.press(front().getByText('Try again'))
  load()
  front().getByText('Delete without the survey')
  act(() => app.open('TaskList'))
})

test('a played-out daily game knows when it can be played again', () => {
  expect(getTimeUntilPSTMidnight()).not.toBe('0hr 0min')
})

test('a touch on plain content puts the keyboard away, and is left to the scroll view', () => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss')
  let takers = 0
  for (let view = screen.getByTestId('front-page').parent; view; view = view.parent) {
    if (typeof view.type === 'string' && view.props.onStartShouldSetResponder?.()) takers++
  }
  expect(takers).toBe(0)
  expect(dismiss).toHaveBeenCalledTimes(1)
})

test('without Branch, a link from the system and a tapped push message open their pages', async () => {
  const [[, onUrl]] = jest.mocked(Linking.addEventListener).mock.calls
  await act(async () => onUrl({ url: 'zuvi://open?screen=earnings' }))
  await expectRoute('Earnings')

  const link = 'zuvi://open?screen=challenges'
  const request = { identifier: '1', content: { title: 'Hello', data: { link, CIO: { push: { link } } } } }
  const [[onTap]] = jest.mocked(addNotificationResponseReceivedListener).mock.calls
  await act(async () => onTap({ notification: { request } } as unknown as NotificationResponse))
  await expectRoute('ChallengesHome')
})

test('the link that started the app reaches a late subscriber, but not the next user', async () => {
  jest.mocked(Linking.getInitialURL).mockResolvedValueOnce('zuvi://open?screen=earnings')
  const links = systemLinks()
  await new Promise((resolve) => links.subscribe(resolve))

  const [home, nextHome] = [jest.fn(), jest.fn()]
  links.subscribe(home)
  await until(() => expect(home).toHaveBeenCalledWith({ params: expect.objectContaining({ screen: 'earnings' }) }))

  links.logout()
  links.subscribe(nextHome)
  await new Promise((resolve) => setTimeout(resolve))
  expect(nextHome).not.toHaveBeenCalled()
})

test.each(['first', 'second'])('a link that Android reports twice, %s as an event, is followed once', async (place) => {
  const address = 'zuvi://open?screen=referrals'
  let openWindow!: (address: string) => void
  jest.mocked(Linking.getInitialURL).mockReturnValueOnce(new Promise((resolve) => (openWindow = resolve)))
  const home = jest.fn()
  const links = systemLinks()
  links.logout()
  links.subscribe(home)

  const [, onUrl] = jest.mocked(Linking.addEventListener).mock.lastCall!
  if (place === 'first') onUrl({ url: address })
  openWindow(address)
  await new Promise((resolve) => setTimeout(resolve))
  if (place === 'second') onUrl({ url: address })
  expect(home).toHaveBeenCalledTimes(1)

  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 10 * SECOND)
  onUrl({ url: address })
  expect(home).toHaveBeenCalledTimes(2)
})

test('a silent push message is handled in the background', async () => {
  const track = jest.spyOn(analytics, 'track')
  const [[name, task]] = jest.mocked(defineTask).mock.calls
  expect(registerTaskAsync).toHaveBeenCalledWith(name)

  await setAppState('background')
  const data = { notification: null, data: { messageName: 'SYNC_APPLE_HEALTH' } }
  await task({ data, error: null, executionInfo: { eventId: '1', taskName: name } })
  expect(track).toHaveBeenCalledWith('[Background] Sync Apple Health Kickoff')
})

/** Starts the partners as `npm run phone` does at each start of the app, and presses this button of their dialogs. */
function startPartners(button: string) {
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => {
    buttons!.find(({ text }) => text === button)!.onPress!()
  })
  playPartners()
}

test("in a development build, a partner's screen is a system dialog", async () => {
  startPartners('Cancel')
  const event = new Promise((resolve) => FaceTecModule.onFaceTecEvent(resolve))
  await FaceTecModule.initializeSDK('', '', '')
  await FaceTecModule.runLivenessCheck('session')
  expect(await event).toMatchObject({ message: 'The check was cancelled.' })
})

test('there, no HTML element lies beneath the dialog of a survey wall, and its exit leads back', async () => {
  const from = app.route()!
  const dialog = jest.spyOn(Alert, 'alert').mockReset()
  await act(async () => app.open('BitLabSurveyWall'))
  await until(() => expect(dialog).toHaveBeenCalled())
  const views = screen.UNSAFE_root.findAll(({ type }) => typeof type === 'string').map(({ type }) => type)
  expect(views.filter((type) => /^[a-z]/.test(type as string))).toEqual([])

  const exit = dialog.mock.lastCall![2]!.find(({ text }) => text === 'Exit')!
  await act(async () => exit.onPress!())
  await expectRoute(from)
})

test('there, a restart keeps what a person has linked and permitted', async () => {
  startPartners('Sign in')
  const email = await Microblink.loginToEmail('')
  startPartners('Back to Zuvi')
  await PackageStats.openUsageAccessSettings()
  await until(async () => expect(await PackageStats.checkUsageStatsPermission()).toBe(true))

  playPartners()
  expect(await Microblink.getLinkedEmailAccounts()).toEqual([{ email }])
  expect(await PackageStats.checkUsageStatsPermission()).toBe(true)
})

test('a return to the app notices maintenance', async () => {
  controlsOf(server.accounts).appMaintenanceEnabled = true
  await setAppState('background')
  await setAppState('active')
  await until(() => expect(app.route()).toMatch(/Maintenance/))
})
