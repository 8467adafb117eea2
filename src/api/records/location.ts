import { record, required } from '../fields'

export const LocationBonusAnswer = record({ hasUserReceivedReward: required.flag })
