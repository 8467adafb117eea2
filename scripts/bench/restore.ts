import { diskInMemory } from '../../simulator/diskInMemory'
import { installPhone } from '../../simulator/installPhone'
import { createAppStore } from '../../src/store/store'

const many = <Entry>(count: number, entry: (index: number) => Entry) =>
  Array.from({ length: count }, (_, i) => entry(i))

/** Years of use: ten thousand shop visits and as many bank fees, persisted by the previous version. */
const LARGE_COPY = JSON.stringify({
  version: 6,
  sections: {
    video: {
      locationVideoRewards: many(10_000, (i) => ({
        date: new Date(i * 1e8).toISOString(),
        completed: true,
        merchantName: `Shop ${i}`,
      })),
    },
    bankFees: {
      allBankFeeData: many(10, (bank) => ({
        itemId: bank,
        fees: many(1000, (i) => ({ name: `Fee ${i}`, date: '2025-01-01', amount: 3 })),
      })),
    },
  },
})

export const LARGE_COPY_KILOBYTES = LARGE_COPY.length / 1000

/** How long the store takes to be built and restored from a large stored copy, and how long parsing alone takes. */
export async function restore() {
  const disk = diskInMemory()
  disk.setItem('root', LARGE_COPY)
  installPhone({ os: 'ios', localServer: '', disk, keychain: diskInMemory() }, { inBrowser: false })

  const began = performance.now()
  const { store, persistor } = createAppStore()
  await persistor.bootstrapped
  const restoredAt = performance.now()
  JSON.parse(LARGE_COPY)
  const parsing = performance.now() - restoredAt

  if (store.getState().video.locationVideoRewards.length !== 10_000) throw new Error('The copy was not restored')
  return { restoring: restoredAt - began, parsing }
}
