import { expect, test, vi } from 'vitest'
import { startTestPhone } from '../../../simulator/startTestApp'
import { safeSource, shouldLoad } from './webFrameLinks'

const click = (url: string) => ({ url, navigationType: 'click' })

test('web pages load, unless the page around the frame objects', () => {
  expect(shouldLoad(click('https://example.com'), {})).toBe(true)
  expect(shouldLoad(click('about:blank'), {})).toBe(true)
  expect(shouldLoad(click('https://example.com'), { onShouldStartLoadWithRequest: () => false })).toBe(false)
})

test.each([
  'mailto:a@example.com',
  'SMS:123',
  'market://details?id=a',
  'itms-apps://example.com/a',
  'bankapp://sign-in',
])('%s goes to the system', async (url) => {
  const { phone } = await startTestPhone()
  phone.next('AddressOpener.open', 'opened')

  expect(shouldLoad(click(url), {})).toBe(false)

  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[url]])
})

test.each(['file:///data/app', 'data:text/html,hi', 'javascript:a()'])(
  '%s is neither loaded nor opened',
  async (url) => {
    const { phone } = await startTestPhone()
    const onLinkFailed = vi.fn()

    expect(safeSource({ uri: url })).toEqual({ html: '' })
    expect(shouldLoad(click(url), { onLinkFailed, onShouldStartLoadWithRequest: () => true })).toBe(false)

    await expect.poll(() => onLinkFailed.mock.calls).toMatchObject([[url, { message: 'Unsupported URL' }]])
    expect(phone.callsTo('AddressOpener.open')).toEqual([])
  },
)

test('a link that nothing can open is reported', async () => {
  const { phone } = await startTestPhone()
  phone.next('AddressOpener.canOpen', 'no')
  const onLinkFailed = vi.fn()

  shouldLoad(click('tel:123'), { onLinkFailed })

  await expect.poll(() => onLinkFailed.mock.calls).toMatchObject([['tel:123', { message: 'Unsupported URL' }]])
})
