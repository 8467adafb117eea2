import type { Middleware } from '@reduxjs/toolkit'
import { apiClient, NotSentError, type Options } from '../../api/apiClient'
import { whenUserLeaves } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import {
  areConsentsKnown,
  askGate,
  UPLOAD_ADDRESSES,
  type About,
  type GateKind,
  type UploadKind,
} from './dataGateRules'

/** What waits for an answer of the gate, or is being sent. Each is asked again after every change of the state. */
const heldBack = new Set<() => void>()

export const dataGateMiddleware: Middleware = () => (next) => (action) => {
  const result = next(action)
  for (const askAgain of heldBack) askAgain()
  return result
}

/** Resolves as soon as the gate knows its answer; with false when the person leaves before. */
export const passGate =
  <Kind extends GateKind>(kind: Kind, about: About<Kind>): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    new Promise((resolve) => {
      function settle(isAllowed: boolean) {
        heldBack.delete(ask)
        stopListening()
        resolve(isAllowed)
      }
      function ask() {
        const answer = askGate(getState(), kind, about)
        if (answer !== 'notYet') settle(answer === 'yes')
      }
      const stopListening = whenUserLeaves(() => settle(false))
      heldBack.add(ask)
      ask()
      if (heldBack.has(ask) && !areConsentsKnown(getState())) void dispatch(getPolicyAuths())
    })

/**
 * Posts collected data. The gate is asked before every try, and what it does not know yet waits. Rejects with a
 * `NotSentError` when the data may not leave. A "no" is final, even if the person returns or links the shop again.
 */
export const upload =
  <Kind extends UploadKind, Data>(
    kind: Kind,
    about: About<Kind>,
    body: object,
    options?: Options<Data>,
  ): AppThunk<ReturnType<typeof apiClient.post<Data>>> =>
  async (dispatch, getState) => {
    let wasRefused = false
    function ask() {
      const answer = askGate(getState(), kind, about)
      wasRefused ||= answer === 'no'
      return !wasRefused && answer === 'yes'
    }
    heldBack.add(ask)
    try {
      while (!wasRefused && (await dispatch(passGate(kind, about)))) {
        try {
          return await apiClient.post(UPLOAD_ADDRESSES[kind](), body, { ...options, maySend: ask })
        } catch (failure) {
          if (!(failure instanceof NotSentError)) throw failure
        }
      }
      throw new NotSentError()
    } finally {
      heldBack.delete(ask)
    }
  }
