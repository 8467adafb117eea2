import { isRecord, parseJson } from './records'

export const REDACTED = '(secret)'

// Names are compared in lower case and without separators: "CIO-Delivery-Token" ends in "token".
const SECRET_NAMES = [
  /token|jwt|^authorization$|^deviceid$/, // a push report carries its delivery token as "device_id"
  /password|passcode|secret|credential|verificationcode/,
  /cookie|headers$|^browsercharacteristics$/,
  /^facescan$|audittrailimage$|^scanresultsblob$/,
  /(api|dev|write|public|private|publishable)key|^productionkeytext$|^devicekeyidentifier$|^dsn$/,
  /^link$/, // anyone with a payout link can redeem it
]

// Secret only in a URL: in a body, `code` is an error code.
const SECRET_PARAMETERS = /^(code|key|auth|otp|sig|hash|session|sessionid)$|signature$/

// A JSON web token is recognised by its shape, under any field name.
const SIGNED_TOKEN = /\beyJ[\w-]+\.[\w-]+\.[\w-]*/g

// A payout link carries its secret in the path.
const PAYOUT_KEY = /(:\/\/[^\s?#"'<>]*\/payout\/)[^\s?#"'<>]+/g

const simplified = (name: string) => name.toLowerCase().replace(/[^a-z]/g, '')

// Every answer passes through here, so each name is examined only once.
const examined = new Map<string, boolean>()

function isSecret(name: string) {
  let answer = examined.get(name)
  if (answer === undefined) {
    answer = SECRET_NAMES.some((pattern) => pattern.test(simplified(name)))
    examined.set(name, answer)
  }
  return answer
}

/** A copy without tokens, SMS codes, cookies, passwords, face scans or payout links, at any depth. */
export function redactSecrets(value: unknown): unknown {
  if (typeof value === 'string') return blankText(value)
  if (Array.isArray(value)) return value.map(redactSecrets)
  if (!isRecord(value)) return value
  const fields = Object.entries(value).map(([name, field]) => {
    const mayHoldSecret = field != null && typeof field !== 'boolean'
    return [name, mayHoldSecret && isSecret(name) ? REDACTED : redactSecrets(field)]
  })
  return Object.fromEntries(fields)
}

const isSecretParameter = (name: string) => isSecret(name) || SECRET_PARAMETERS.test(simplified(name))

/** The same for parameters that were read from a URL. */
export function redactParameters(parameters: Record<string, unknown>) {
  const fields = Object.entries(parameters).map(([name, value]) => [
    name,
    isSecretParameter(name) ? REDACTED : redactSecrets(value),
  ])
  return Object.fromEntries(fields) as Record<string, unknown>
}

function blankText(text: string): string {
  if (!/^\s*[[{]/.test(text)) return redactAddresses(text)
  const inner = parseJson(text)
  if (inner !== undefined) return JSON.stringify(redactSecrets(inner))
  // A truncated response cannot be parsed, and may contain anything.
  return /^[\s[]*\{\s*"/.test(text) ? REDACTED : redactAddresses(text)
}

/** Redacts the credentials and secret parameters of every URL in a string, including nested URLs. */
export function redactAddresses(text: string): string {
  if (!/eyJ|:\/\/|=/.test(text)) return text
  return text
    .replace(SIGNED_TOKEN, REDACTED)
    .replace(PAYOUT_KEY, `$1${REDACTED}`)
    .replace(/:\/\/[^\s/?#@]+@/g, `://${REDACTED}@`)
    .replace(/([?&#;])([\w.%[\]-]+)=([^\s&#"'<>]*)/g, (_, mark: string, name: string, value: string) => {
      const isHidden = isSecretParameter(name) || carriesSecret(value)
      return `${mark}${name}=${isHidden ? REDACTED : value}`
    })
}

function carriesSecret(parameter: string): boolean {
  const decoded = parameter.replace(/%([\da-f]{2})/gi, (_, hex: string) => String.fromCharCode(parseInt(hex, 16)))
  return blankText(decoded).includes(REDACTED)
}
