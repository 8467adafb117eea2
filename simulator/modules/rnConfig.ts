import { RNConfig } from '../../src/native/RNConfig'
import { standIn } from '../standIn'

export const rnConfig = standIn(RNConfig, ({ setup }) => ({ env: 'dev' as const, localServer: setup.localServer }))
