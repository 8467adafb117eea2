import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Touchable } from '../../components/buttons/Touchable'
import { CardGradient } from '../../components/cards/CardGradient'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { LISTS, TILES, type GigworkList } from './categories'
import { CategoryDisc } from './CategoryDisc'

export function GigworkCategories() {
  const navigation = useNavigation()
  const press = useOnePress()
  const open = press((category: GigworkList) => {
    analytics.trackWithProperties('Gigwork Category Clicked', { category })
    navigation.navigate('GigworkListView', { category })
  })

  return (
    <Page
      header={<TitleBar onClose={() => navigation.goBack()} />}
      contentStyle={savingsStyles.content}
      footer={<FormButton isPrimary title="View all" trailingIcon="arrow-forward" onPress={() => open('all')} />}
    >
      <PageIntro
        picture={<CategoryDisc emoji={LISTS.all.emoji} />}
        title="Earn extra cash with side hustles"
        text="Find gig work that fits your lifestyle"
        hasDivider={false}
      />
      <View style={savingsStyles.list}>
        {TILES.map((tiles, row) => (
          <View key={row} style={savingsStyles.row}>
            {tiles.map(({ category, name, text }) => (
              <Touchable key={category} style={styles.square} onPress={() => open(category)}>
                <CardGradient style={[savingsStyles.card, styles.tile]}>
                  <CustomText aria-hidden style={styles.emoji}>
                    {LISTS[category].emoji}
                  </CustomText>
                  <CustomText style={savingsStyles.title}>{name}</CustomText>
                  <CustomText style={styles.text}>{text}</CustomText>
                </CardGradient>
              </Touchable>
            ))}
          </View>
        ))}
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  square: { flex: 1, aspectRatio: 1 },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: semanticSpacing.SPACER_1,
    paddingHorizontal: semanticSpacing.SPACER_2,
  },
  emoji: { fontSize: 36, color: theme.ZUVI_BLACK },
  text: { ...theme.textStyles.BODY_SM, minHeight: 32, color: theme.DARK_GREY, textAlign: 'center' },
})
