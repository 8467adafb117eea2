import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { NoOffers } from '../components/NoOffers'

/** What stands above a searched or filtered list. */
export function FilterOutcome({ searchTerm, isEmpty }: { searchTerm?: string; isEmpty: boolean }) {
  return (
    <>
      {!!searchTerm && <CustomText style={styles.results}>{`Results for "${searchTerm}"`}</CustomText>}
      {isEmpty && <NoOffers title="We couldn't find a match" message="Try searching for something else instead" />}
    </>
  )
}

const styles = StyleSheet.create({
  results: { ...theme.textStyles.BODY_MD_STRONG, paddingLeft: 5, color: theme.colors.TEXT_PRIMARY },
})
