import { createAction, type Store } from '@reduxjs/toolkit'
import { finishEarlierLogOut, readToken } from '../api/tokens'
import { KeyValueStore } from '../native/KeyValueStore'
import { checksum } from '../utils/checksum'
import { isRecord, parseJson } from '../utils/records'
import { pause, SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { logout } from './auth/authOperations'
import { restoreLinkedAccount } from './linkedAccount/restoreLinkedAccount'
import { restoreStaleSignIns } from './linkedAccount/restoreStaleSignIns'
import { migrate, VERSION, type StoredSections } from './migrations'
import { rootReducer, type RootState } from './rootReducer'
import { checkStoredRecords, PERSISTED } from './storedRecords'
import type { LastUser } from './userChange'

const KEY = 'root'
const READ_AGAIN_AFTER = [100, 300, 900]
/** For all tries together. Nothing is on the screen until the reads have ended. */
const READ_TIMEOUT = 4 * SECOND

type StoredCopy = {
  version: number
  lastUserId: number | null
  /** The checksum of the refresh token that it was written under, if there was one. */
  session: number | null
  sections: StoredSections
}

export const restored = createAction<Partial<RootState>>('root/restored')

export type Persistor = {
  /** Settles once the stored sections and the tokens are in the store. Never rejects. */
  bootstrapped: Promise<void>
  /** Settles once every change so far has been written. */
  flush(): Promise<void>
}

export function persistStore(store: Store<RootState>, lastUser: LastUser): Persistor {
  let writing = Promise.resolve()

  async function restore() {
    finishEarlierLogOut()
    const [text, jwt, refreshToken] = await Promise.all([
      readStored(() => KeyValueStore.get(KEY)),
      readStored(() => readToken('jwt')),
      readStored(() => readToken('refreshToken')),
    ])
    const copy = readCopy(text)
    const stored = mergeStored(store.getState(), copy?.sections ?? {})
    const sections = hasMissedLogOut(copy, refreshToken) ? loggedOut({ ...store.getState(), ...stored }) : stored
    const auth = {
      ...sections.auth,
      jwt: jwt ?? null,
      refreshToken: refreshToken ?? null,
      isLoading: false,
      isFetchingUser: false,
      isLeaving: false,
    }
    lastUser.id = auth.currentUser.id ?? copy?.lastUserId ?? null
    const linkedAccount = restoreLinkedAccount(sections.linkedAccount)
    const kindOfCopy =
      text === undefined ? 'unreadable' : copy && !copy.sections.staleSignIns ? 'withoutSection' : 'complete'
    const staleSignIns = restoreStaleSignIns(sections, kindOfCopy)
    store.dispatch(restored({ ...sections, auth, linkedAccount, staleSignIns }))
    // Persisted state that could not be read may still be valid: do not overwrite it before the next start.
    if (text !== undefined) writeChanges(text)
  }

  function writeChanges(stored: string | null) {
    let text = stored
    let written: RootState | undefined = store.getState()
    let isDue = false
    const hasChanged = () => PERSISTED.some((key) => store.getState()[key] !== written?.[key])

    // One write at a time, of the state as it is by then.
    store.subscribe(() => {
      if (isDue || !hasChanged()) return
      isDue = true
      writing = writing.then(async () => {
        isDue = false
        written = store.getState()
        const copy = JSON.stringify(copyOf(written, lastUser))
        if (copy === text) return
        try {
          await KeyValueStore.set(KEY, copy)
          text = copy
        } catch {
          text = null
          // Now everything counts as changed, so the next action writes it again.
          written = undefined
        }
      })
    })
  }

  return { bootstrapped: restore(), flush: () => writing }
}

/** Undefined when every try has failed, or the storage does not answer. */
const readStored = (read: () => Promise<string | null>) => waitAtMost(READ_TIMEOUT, readWithRetries(read))

async function readWithRetries(read: () => Promise<string | null>) {
  for (const delay of READ_AGAIN_AFTER) {
    try {
      return await read()
    } catch {
      await pause(delay)
    }
  }
  return read().catch(() => undefined)
}

function readCopy(text: string | null | undefined): StoredCopy | undefined {
  const copy = parseJson(text)
  if (!isRecord(copy) || typeof copy.version !== 'number' || !isRecord(copy.sections)) return undefined
  const lastUserId = typeof copy.lastUserId === 'number' ? copy.lastUserId : null
  const session = typeof copy.session === 'number' ? copy.session : null
  try {
    return { version: VERSION, lastUserId, session, sections: migrate(copy.sections as StoredSections, copy.version) }
  } catch {
    return undefined
  }
}

const sessionOf = (refreshToken: string | null) => (refreshToken ? checksum(refreshToken) : null)

/**
 * A run that could not read or write the persisted state may have logged out. The tokens show that, if they could be
 * read.
 */
const hasMissedLogOut = (copy: StoredCopy | undefined, refreshToken: string | null | undefined) =>
  copy?.session != null && refreshToken !== undefined && copy.session !== sessionOf(refreshToken)

const loggedOut = (state: RootState) => rootReducer(state, logout.fulfilled(undefined, '', { isUserInitiated: false }))

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : isRecord(value) ? 'record' : typeof value)

/** Each persisted field replaces the initial one, unless it is of another kind than screens expect. */
function mergeStored(initial: RootState, stored: StoredSections) {
  const sections = PERSISTED.map((key) => {
    const start: Record<string, unknown> = initial[key]
    const fields = Object.entries(isRecord(stored[key]) ? stored[key] : {})
    const sound = fields.filter(([name, value]) => start[name] == null || kindOf(value) === kindOf(start[name]))
    return [key, checkStoredRecords(key, { ...start, ...Object.fromEntries(sound) }, start)]
  })
  return Object.fromEntries(sections) as Pick<RootState, (typeof PERSISTED)[number]>
}

function copyOf(state: RootState, lastUser: LastUser): StoredCopy {
  const sections = Object.fromEntries(PERSISTED.map((key) => [key, state[key]]))
  // What is running ends with the app, and the tokens are in secure storage.
  const running = { isLoading: undefined, isFetchingUser: undefined, isLeaving: undefined }
  const auth = { ...state.auth, ...running, jwt: undefined, refreshToken: undefined }
  const session = sessionOf(state.auth.refreshToken)
  return { version: VERSION, lastUserId: lastUser.id, session, sections: { ...sections, auth } }
}
