import { expect, test } from 'vitest'
import { isOwnPage } from './webFrameRules'

const remote = { uri: 'https://survey.example/start?id=1' }
const inline = { html: '<p>Hello</p>', baseUrl: 'https://api.example' }

test.each([
  [remote, 'https://survey.example/end', true],
  [remote, 'https://survey.example.evil.example/', false],
  [remote, 'http://survey.example/end', false],
  [remote, 'about:blank', false],
  [inline, 'https://api.example/', true],
  [inline, 'about:blank', true],
  [inline, 'https://ads.example/', false],
  [{ html: '' }, 'data:text/html,', false],
  [{ uri: 'no address' }, 'no address', false],
])('a frame opened on %o hears %s: %s', (source, address, isHeard) => {
  expect(isOwnPage(source, address)).toBe(isHeard)
})
