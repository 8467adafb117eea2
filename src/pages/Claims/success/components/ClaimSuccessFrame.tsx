import { useNavigation } from '@react-navigation/native'
import type { ReactElement, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { SuccessPage } from '../../../../components/layout/SuccessPage'
import { TitleBar } from '../../../../components/layout/TitleBar'
import { Disc } from '../../../../components/pictures/Disc'
import type { PictureName } from '../../../../components/pictures/pictures'
import { CustomText } from '../../../../components/text/CustomText'
import { PurpleText } from '../../../../components/text/PurpleText'
import { sharedStyles } from '../../../../theme/sharedStyles'
import { theme } from '../../../../theme/theme'

type Props = {
  picture: PictureName | ReactElement
  title?: string
  /** The text before the points, the points, and the text after them. */
  sentence: [before: string, points: number, after: string]
  /** What the card invites the user to do next. */
  children: ReactNode
}

/** The page after a claim. Its close button always goes to Home. */
export function ClaimSuccessFrame({ picture, title, sentence: [before, points, after], children }: Props) {
  const navigation = useNavigation()
  return (
    <SuccessPage
      header={<TitleBar onClose={() => navigation.navigate('Home')} />}
      picture={typeof picture === 'string' ? <Disc name={picture} /> : picture}
      title={title}
      message={
        <>
          {before}
          <PurpleText>{points} pts</PurpleText>
          {after}
        </>
      }
    >
      {/* Takes the room that is left, so that offers which arrive late do not move the title. */}
      <View style={styles.rest}>
        <View style={styles.card}>{children}</View>
      </View>
    </SuccessPage>
  )
}

export function CardHeadingText({ children }: { children: ReactNode }) {
  return (
    <CustomText role="heading" style={styles.heading}>
      {children}
    </CustomText>
  )
}

export function CardText({ children }: { children: ReactNode }) {
  return <CustomText style={styles.text}>{children}</CustomText>
}

export const CardDivider = () => <View style={[sharedStyles.sectionDivider, styles.divider]} />

const styles = StyleSheet.create({
  rest: { flexGrow: 1, alignSelf: 'stretch', marginTop: 8 },
  card: {
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 20,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  heading: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  text: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  divider: { marginVertical: 4 },
})
