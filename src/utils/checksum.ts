/** A 32-bit FNV-1a hash for detecting changes. Too short to reveal a token. */
export const checksum = (text: string) =>
  [...text].reduce((sum, character) => Math.imul(sum ^ character.charCodeAt(0), 0x01000193), 0x811c9dc5) >>> 0
