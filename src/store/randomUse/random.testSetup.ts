/** The mulberry32 generator. */
export function randomFrom(seed: number) {
  let state = seed
  function next() {
    state = (state + 0x6d2b79f5) | 0
    let bits = Math.imul(state ^ (state >>> 15), 1 | state)
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32
  }
  return {
    happens: (chance: number) => next() < chance,
    oneOf: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)],
  }
}
