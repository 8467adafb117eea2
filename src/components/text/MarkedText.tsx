import { CustomText } from './CustomText'
import { PurpleText } from './PurpleText'

/** One of the app's own sentences, with what stands in square brackets emphasised: "Earn [300 pts] today". */
export function MarkedText({ text }: { text: string }) {
  return (
    <CustomText>
      {text.split(/[[\]]/).map((piece, index) => (index % 2 ? <PurpleText key={index}>{piece}</PurpleText> : piece))}
    </CustomText>
  )
}
