import { apiClient } from '../../api/apiClient'
import type { BankFeeSummary } from '../../api/records/bankFees'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getBankFeeSummary = createAppAsyncThunk('getBankFeeSummary', async () => {
  const needs = ['[].itemId', '[].feeSum:number', '[].fees[]:record']
  return (await apiClient.get<BankFeeSummary[]>('/bankFee/summary', { needs })).data
})
