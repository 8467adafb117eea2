import type { ComponentType } from 'react'
import { nativeModule } from './nativeModule'

export type BitLabsSurveyItem = {
  id: string
  /** Points, at times as text. */
  value: number | string
  /** Length in minutes. */
  loi: number
  /** 0 to 5. */
  rating: number
  click_url: string
}

export type BitLabsOfferWallProps = {
  uid: string
  token: string
  adId?: string
  tags?: { display_mode?: 'offers' }
  onExitPressed(): void
  /** Called exactly once when the view closes, even with 0. */
  onReward(total: number): void
}

type OnError = (error: { message: string }) => void

/** Each call ends in one of its two callbacks, once. Without a user the id is "". */
export interface BitLabs {
  getSurveys(token: string, userId: string, onSuccess: (surveys: BitLabsSurveyItem[]) => void, onError: OnError): void
  checkSurveys(token: string, userId: string, onSuccess: (hasSurveys: boolean) => void, onError: OnError): void
  readonly views: { BitLabsOfferWall: ComponentType<BitLabsOfferWallProps> }
}

export const BitLabs = nativeModule<BitLabs>('BitLabs')
