import { StyleSheet, View } from 'react-native'
import { CardGradient } from '../../src/components/cards/CardGradient'
import { CustomText } from '../../src/components/text/CustomText'
import { semanticRadius } from '../../src/theme/semanticRadius'
import { semanticSpacing } from '../../src/theme/semanticSpacing'
import { theme } from '../../src/theme/theme'
import { Named, Shelf } from './Shelf'

const GRADIENTS = ['GRADIENT_COLOR', 'LIGHT_GRADIENT_COLOR', 'LIGHTER_GRADIENT_COLOR', 'FULL_PAGE_GRADIENT'] as const
const FACES = [
  theme.FONT_FAMILY,
  theme.FONT_FAMILY_MEDIUM,
  theme.FONT_FAMILY_ITALIC,
  theme.FONT_FAMILY_ITALIC_BOLD,
  theme.textStyles.FONT_FAMILY_SECONDARY,
]

export function Tokens() {
  return (
    <>
      <Colours title="theme" record={theme} />
      <Colours title="semanticColors" record={theme.colors} />
      <Shelf title="Gradients" wraps>
        {GRADIENTS.map((name) => (
          <Named key={name} name={name}>
            <CardGradient colors={theme[name]} style={styles.swatch} />
          </Named>
        ))}
      </Shelf>
      <Shelf title="semanticTextStyles">
        {Object.entries(theme.textStyles).map(
          ([name, style]) =>
            typeof style === 'object' && (
              <CustomText key={name} style={style}>
                {name}
              </CustomText>
            ),
        )}
        {FACES.map((fontFamily) => (
          <CustomText key={fontFamily} style={{ fontFamily }}>
            {fontFamily}
          </CustomText>
        ))}
      </Shelf>
      <Shelf title="semanticSpacing" wraps>
        {Object.entries(semanticSpacing).map(([name, width]) => (
          <Named key={name} name={`${name}: ${width}`}>
            <View style={[styles.swatch, styles.purple, { width }]} />
          </Named>
        ))}
      </Shelf>
      <Shelf title="semanticRadius" wraps>
        {Object.entries(semanticRadius).map(([name, borderRadius]) => (
          <Named key={name} name={name}>
            <View style={[styles.swatch, styles.purple, { borderRadius }]} />
          </Named>
        ))}
      </Shelf>
    </>
  )
}

function Colours({ title, record }: { title: string; record: object }) {
  const colours = Object.entries(record).filter(([, value]) => typeof value === 'string' && /^(#|rgb)/.test(value))
  return (
    <Shelf title={title} wraps>
      {colours.map(([name, backgroundColor]) => (
        <Named key={name} name={name}>
          <View style={[styles.swatch, styles.outlined, { backgroundColor }]} />
        </Named>
      ))}
    </Shelf>
  )
}

const styles = StyleSheet.create({
  swatch: { width: 72, height: 40, borderRadius: 8 },
  outlined: { borderWidth: 1, borderColor: theme.colors.GRAY_100 },
  purple: { backgroundColor: theme.colors.PURPLE_400, borderRadius: 0 },
})
