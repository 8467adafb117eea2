import { useNavigation } from '@react-navigation/native'
import { View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Touchable } from '../../components/buttons/Touchable'
import { Icon } from '../../components/icons/Icon'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { LISTS } from './categories'
import { CategoryDisc } from './CategoryDisc'
import { gigsIn } from './gigRules'

export function GigworkListView() {
  const navigation = useNavigation()
  const press = useOnePress()
  const { category } = useParams<'GigworkListView'>()
  const { emoji, ...texts } = LISTS[category]

  const open = press((gigTitle: string) => {
    // The analytics reports rely on the misspelled key.
    analytics.trackWithProperties('Gigwork Job Details Viewed', { job: gigTitle, categroy: category })
    navigation.navigate('GigworkDetailView', { gigTitle })
  })

  return (
    <Page header={<TitleBar onBack={() => navigation.goBack()} />} contentStyle={savingsStyles.content}>
      <PageIntro picture={<CategoryDisc emoji={emoji} />} {...texts} />
      <View style={savingsStyles.list}>
        {gigsIn(category).map(({ title, pay }) => (
          <Touchable key={title} style={[savingsStyles.card, savingsStyles.row]} onPress={() => open(title)}>
            <View style={savingsStyles.main}>
              <CustomText style={savingsStyles.title}>{title}</CustomText>
              <CustomText style={savingsStyles.accent}>{pay}</CustomText>
            </View>
            <Icon name="arrow-forward" size={20} />
          </Touchable>
        ))}
      </View>
    </Page>
  )
}
