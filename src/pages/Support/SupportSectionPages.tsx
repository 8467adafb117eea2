/*
 * Asks in which section a game or offer was found, with one component serving two pages. The
 * `type` picks the event, headline and tiles from `PAGES`, and is passed on to the list of titles.
 * A tile with a `link` opens a support address outside the app, and one without leads to that
 * list.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Touchable } from '../../components/buttons/Touchable'
import { PICTURES, type PictureName } from '../../components/pictures/pictures'
import {
  useSupportRedirectV2Experiment,
  type SupportLinks,
} from '../../hooks/experiments/useSupportRedirectV2Experiment'
import { theme } from '../../theme/theme'
import { SupportPage } from './components/SupportPage'
import { openSupportLink } from './openSupportLink'

/** A partner's wall has a `link`. The app's own section has none, and leads on to the list of titles. */
type Tile = { name: string; label: string; picture: PictureName; link?: keyof SupportLinks }

/**
 * Both pages use this same object, so a change here shows on each of them.
 */
const REVU: Tile = { name: 'REVU', label: 'RevU', picture: 'SupportRevuTile', link: 'revu' }
const ADGEM: Tile = { name: 'ADGEM', label: 'AdGem', picture: 'SupportAdgemTile', link: 'adgem' }

/**
 * The keys double as the `type` parameter of the titles page, which takes 'game' for games and
 * anything else for offers.
 */
const PAGES: Record<'game' | 'action', { event: string; headline: string; tiles: Tile[] }> = {
  game: {
    event: '[SupportGamesOptions] - Option Selected',
    headline: 'From which section did you download the game?',
    tiles: [
      { name: 'DEDUD_IRED', label: 'Dedud Ired', picture: 'ZuviDedudIred', link: 'adjoe' },
      { name: 'RAROZ_URUD', label: 'Raroz Urud', picture: 'ZuviRarozUrud', link: 'besitos' },
      REVU,
      ADGEM,
      { name: 'NATIVE', label: 'Zuvi games', picture: 'SupportNativeGamesTile' },
    ],
  },
  action: {
    event: '[SupportOffersOptions] - Option Selected',
    headline: 'In which section did you find the offer?',
    tiles: [REVU, ADGEM, { name: 'NATIVE', label: 'Zuvi offers', picture: 'SupportNativeOffersTile' }],
  },
}

/** Asks where the user found the game or offer. */
function SectionChoice({ type }: { type: keyof typeof PAGES }) {
  const { event, headline, tiles } = PAGES[type]
  const navigation = useNavigation()
  const { links } = useSupportRedirectV2Experiment()
  // Holds one of the `tiles` and is compared by identity, which works because they are made once,
  // outside the component.
  const [chosen, setChosen] = useState<Tile>()

  // The choice depends on the tile's own `link`, not on the address found for it. If `links` has
  // no address for a partner, `openSupportLink` still opens its article, and the user is not sent
  // to the app's own titles.
  function open({ name, link }: Tile) {
    analytics.trackWithProperties(event, { option: name })
    if (link) openSupportLink(links[link])
    else navigation.navigate('SupportGamesOffersTitles', { type })
  }

  return (
    <SupportPage headline={headline} subtitle="Tap the section below" onNext={chosen && (() => open(chosen))}>
      <View style={type === 'game' ? styles.grid : styles.column}>
        {tiles.map((tile) => (
          <Touchable
            key={tile.name}
            role="radio"
            aria-label={tile.label}
            aria-checked={tile === chosen}
            onPress={() => setChosen(tile)}
            style={[styles.tile, tile === chosen && styles.chosen]}
          >
            <Image source={PICTURES[tile.picture]} style={styles.picture} />
          </Touchable>
        ))}
      </View>
    </SupportPage>
  )
}

/**
 * Each page is a component of its own because the topics page navigates by route name alone, so
 * the type has to be fixed here.
 */
export const SupportGamesOptions = () => <SectionChoice type="game" />

export const SupportOffersOptions = () => <SectionChoice type="action" />

/**
 * The border of a tile is there from the start, only transparent, so choosing a tile changes a
 * color and moves nothing. Its radius exceeds that of the picture by 5, the sum of 3 padding and 2
 * border, which keeps the two curves parallel. At 48% two tiles fit side by side in the grid.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  column: { alignItems: 'center' },
  tile: {
    width: '48%',
    aspectRatio: 519 / 480,
    padding: 3,
    borderRadius: theme.BUTTON_BORDER_RADIUS + 5,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  chosen: { borderColor: theme.ZUVI_PURPLE },
  picture: { width: '100%', height: '100%', borderRadius: theme.BUTTON_BORDER_RADIUS },
})
