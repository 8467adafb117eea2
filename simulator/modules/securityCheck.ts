import { SecurityCheck } from '../../src/native/SecurityCheck'
import { standIn } from '../standIn'

export const securityCheck = standIn(
  SecurityCheck,
  (phone) => ({
    detectVPN: async () => phone.take('SecurityCheck.detectVPN')?.outcome === 'vpn',
    detectProxy: async () => phone.take('SecurityCheck.detectProxy')?.outcome === 'proxy',
  }),
  { outcomes: { detectVPN: ['none', 'vpn'], detectProxy: ['none', 'proxy'] } },
)
