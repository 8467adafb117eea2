import { Segment } from '../../src/native/Segment'
import { standIn } from '../standIn'

export const segment = standIn(
  Segment,
  (phone) => {
    const userIds = phone.memory<Segment['userIds']>('Segment.userIds', {})
    return {
      get userIds() {
        return userIds.get()
      },
      create() {},
      track() {},
      identify: (pipeline, userId) => userIds.set({ ...userIds.get(), [pipeline]: userId }),
      reset: (pipeline) => userIds.set({ ...userIds.get(), [pipeline]: undefined }),
    }
  },
  { secrets: { create: [1] }, isUntrusted: true },
)
