import { apiClient } from '../../api/apiClient'
import type { Experiments } from '../../api/records/experiments'
import { readUser, type User } from '../../api/records/user'
import { writeToken } from '../../api/tokens'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

type SignInAnswer = { jwt: string; refreshToken: string; user: User } & Experiments

export const verifyAndLogin = createAppAsyncThunk(
  'verifyAndLogin',
  async ({ phoneNumber, code }: { phoneNumber: string; code: string }) => {
    const { data } = await apiClient.post<SignInAnswer>(
      '/user/verifyAndLogin',
      { phoneNumber, verificationCode: code },
      { needs: ['jwt:text', 'refreshToken:text', 'user.id'] },
    )
    const { jwt, refreshToken, user, experiments, experimentsV2 } = data
    await writeToken('jwt', jwt)
    await writeToken('refreshToken', refreshToken)
    return { jwt, refreshToken, currentUser: readUser(user), experiments, experimentsV2 }
  },
)
