import { RNConfig } from '../native/RNConfig'

export const config = {
  get API_URL() {
    return `${RNConfig.localServer}/api/v1`
  },
  get RECEIPT_LAMBDA_URL() {
    return `${RNConfig.localServer}/Live/receipt-upload`
  },
  get HEALTH_METRICS_LAMBDA_URL() {
    return `${RNConfig.localServer}/Live/health-metrics`
  },
  get ROVER_LAMBDA_URL() {
    return `${RNConfig.localServer}/Live/rover-collect`
  },
}
