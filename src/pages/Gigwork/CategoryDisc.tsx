import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'

export function CategoryDisc({ emoji }: { emoji: string }) {
  return (
    <Disc size={64}>
      <CustomText aria-hidden style={{ fontSize: 30 }}>
        {emoji}
      </CustomText>
    </Disc>
  )
}
