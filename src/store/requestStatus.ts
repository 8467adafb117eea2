import type { ActionReducerMapBuilder, PayloadAction } from '@reduxjs/toolkit'

export type RequestStatus = 'NOT_STARTED' | 'PENDING' | 'SUCCESS' | 'ERROR'

type Fetch<Result> = {
  pending: { type: string }
  rejected: { type: string }
  fulfilled: { type: string } & ((...args: never[]) => { payload: Result })
}

/** Stores a fetch's last successful result in one field of a section, and its request status in another. */
export function followRequest<State extends object, Field extends keyof State>(
  builder: ActionReducerMapBuilder<State>,
  { pending, rejected, fulfilled }: Fetch<State[NoInfer<Field>]>,
  { into, status }: { into: Field; status: keyof State },
) {
  const change = (state: unknown, fields: object) => void Object.assign(state as State, fields)
  builder.addCase(pending.type, (state) => change(state, { [status]: 'PENDING' }))
  builder.addCase(rejected.type, (state) => change(state, { [status]: 'ERROR' }))
  builder.addCase(fulfilled.type, (state, { payload }: PayloadAction<unknown>) =>
    change(state, { [into]: payload, [status]: 'SUCCESS' }),
  )
}
