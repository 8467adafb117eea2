const NAME = /^[\w!#$%&'*+/=?^`{|}~-]+(\.[\w!#$%&'*+/=?^`{|}~-]+)*$/
const HOST = /^([a-z\d]([a-z\d-]{0,61}[a-z\d])?\.)+[a-z][a-z\d-]{0,61}[a-z\d]$/i

/** Partners and the server may write an account's address in different letter cases. */
export const isSameAddress = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase()

export function isEmailAddress(text: string) {
  const [name, host = '', ...more] = text.split('@')
  return more.length === 0 && NAME.test(name) && HOST.test(host)
}
