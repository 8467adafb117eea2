/** Tells whether two texts differ. Its 32 bits (FNV-1a) are too few to give a token away. */
export const checksum = (text: string) =>
  [...text].reduce((sum, character) => Math.imul(sum ^ character.charCodeAt(0), 0x01000193), 0x811c9dc5) >>> 0
