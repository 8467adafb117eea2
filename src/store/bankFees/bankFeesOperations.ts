import { apiClient } from '../../api/apiClient'
import { BankFeeSummaries } from '../../api/records/bankFees'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getBankFeeSummary = createAppAsyncThunk(
  'getBankFeeSummary',
  async () => (await apiClient.get('/bankFee/summary', { schema: BankFeeSummaries })).data,
)
