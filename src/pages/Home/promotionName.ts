import type { SpotlightFeature } from '../../api/records/spotlight'

type Named = Pick<SpotlightFeature, 'campaign' | 'destinationScreen' | 'navigatorName'>

/** What a promotion offers, for screen readers. Its text is part of its image, so the campaign or the page has to tell. */
export function promotionName({ campaign, destinationScreen, navigatorName }: Named, number: number) {
  const page = (destinationScreen || navigatorName)?.replace(/([a-z])([A-Z])/g, '$1 $2')
  const offer = (campaign || page)?.replace(/[\s_-]+/g, ' ').trim()
  return offer ? `Promotion: ${offer}` : `Promotion ${number}`
}
