import { expect, test } from 'vitest'
import { restoreNetworkPrimitives } from './networkPrimitives'

const replaced = { FormData: 'theirs', originalFormData: 'ours', Blob: 'theirs', originalBlob: 'ours' }

test.each([
  ['no debugging host', { FormData: 'ours', Blob: 'ours' }, { FormData: 'ours', Blob: 'ours' }],
  ['a debugging host', { ...replaced }, { FormData: 'ours', Blob: 'ours' }],
  [
    'a host with a switch for blobs',
    { ...replaced, __FETCH_SUPPORT__: { blob: true } },
    { FormData: 'ours', Blob: 'theirs', __FETCH_SUPPORT__: { blob: false } },
  ],
])('requests use the platform’s own objects with %s', (_, host, expected) => {
  restoreNetworkPrimitives(host)
  expect(host).toMatchObject(expected)
})
