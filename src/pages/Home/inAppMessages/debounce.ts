/** Of calls that follow each other within `wait` milliseconds, only the last is carried out. */
export function debounce<Arguments extends unknown[]>(work: (...args: Arguments) => unknown, wait = 300) {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...args: Arguments) => {
    clearTimeout(timer)
    timer = setTimeout(() => work(...args), wait)
  }
}
