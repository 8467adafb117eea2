/**
 * 1 when `a` is newer, -1 when it is older, 0 when both are equal. Parts compare as numbers, so 1.10 is newer than 1.9.
 * A part that is no number ("1-beta"), on either side, makes `a` the older.
 */
export function versionCompare(a: string, b: string): -1 | 0 | 1 {
  const [ours, theirs] = [a, b].map((version) => version.split('.').map(Number))
  for (let place = 0; place < Math.max(ours.length, theirs.length); place++) {
    const [our, their] = [ours[place] ?? 0, theirs[place] ?? 0]
    if (our !== their) return our > their ? 1 : -1
  }
  return 0
}
