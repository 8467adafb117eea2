import { Clipboard } from '../../src/native/Clipboard'
import { ShareSheet } from '../../src/native/ShareSheet'
import { standIn } from '../standIn'

export const clipboard = standIn(Clipboard, () => ({ async setText() {} }))

export const shareSheet = standIn(
  ShareSheet,
  (phone) => {
    async function offer(call: string, text: string) {
      const { outcome, data } = await phone.ask(call, {
        title: 'Share',
        text,
        field: { label: 'With the app', value: 'Messages' },
        outcomes: { shared: 'Share', closed: 'Close' },
      })
      if (outcome !== 'shared') throw new Error('Nothing was shared')
      return String(data)
    }
    return {
      share: async ({ message }) => offer('ShareSheet.share', message),
      shareFile: async ({ name }) => void (await offer('ShareSheet.shareFile', name)),
    }
  },
  { outcomes: { share: ['shared', 'closed'], shareFile: ['shared', 'closed'] } },
)
