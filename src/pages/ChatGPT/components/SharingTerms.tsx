import { CustomText } from '../../../components/text/CustomText'
import { SmallPrintLink } from '../../../components/text/SmallPrint'
import { useOnePress } from '../../../hooks/useOnePress'
import { openOutside } from '../../../native/openInApp'

/** The end of a sentence about what Zuvi does with the conversations. Its links open the privacy page at `url`. */
export function SharingTerms({ url }: { url: string }) {
  const open = useOnePress()(openOutside)
  return (
    <CustomText>
      {'including by sharing them with '}
      <SmallPrintLink title="Participating Businesses" onPress={() => open(`${url}#participating-businesses`)} />
      {", in accordance with Zuvi's "}
      <SmallPrintLink title="Privacy Policy" onPress={() => open(url)} />
      {' (e.g., for research, tailored advertising, analytics, and model training)'}
    </CustomText>
  )
}
