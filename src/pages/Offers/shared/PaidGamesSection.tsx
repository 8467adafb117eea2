/** The games that pay. On Home it leaves out the featured game. Not built yet. */
export function PaidGamesSection(_props: { source: string }) {
  return null
}
