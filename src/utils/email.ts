const NAME = /^[\w!#$%&'*+/=?^`{|}~-]+(\.[\w!#$%&'*+/=?^`{|}~-]+)*$/
const HOST = /^([a-z\d]([a-z\d-]{0,61}[a-z\d])?\.)+[a-z][a-z\d-]{0,61}[a-z\d]$/i

export function isEmailAddress(text: string) {
  const [name, host = '', ...more] = text.split('@')
  return more.length === 0 && NAME.test(name) && HOST.test(host)
}
