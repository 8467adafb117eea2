import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../components/icons/Icon'
import { PhoneScene } from '../../../components/pictures/PhoneScene'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

type Props = { title: string; choices: string[]; press: number }

const HIGHLIGHT = '#5856D6'

/** An illustration of the iOS location dialog, in the system's colours, with an arrow at the choice to press. */
export function IOSPrompt({ title, choices, press }: Props) {
  return (
    <PhoneScene height={380}>
      <View style={styles.panel}>
        <CustomText style={styles.title}>{title}</CustomText>
        <CustomText style={styles.message}>Zuvi rewards you for the places that you visit.</CustomText>
        {choices.map((choice, index) => (
          <View key={choice} style={styles.row}>
            <CustomText style={styles.choice}>{choice}</CustomText>
            {index === press && (
              <>
                <View style={styles.frame} />
                <Icon name="arrow-back" size={32} color={HIGHLIGHT} style={styles.arrow} />
              </>
            )}
          </View>
        ))}
      </View>
      <CustomText style={styles.caption}>{`Select “${choices[press]}”`}</CustomText>
    </PhoneScene>
  )
}

const centred = { textAlign: 'center', color: 'black' } as const

const styles = StyleSheet.create({
  panel: { borderRadius: 14, backgroundColor: '#F2F2F2CC', boxShadow: '0 2px 10px rgba(0, 0, 0, 0.16)' },
  title: { ...theme.textStyles.BODY_SM_STRONG, ...centred, padding: 12, paddingBottom: 4 },
  message: { ...theme.textStyles.BODY_XS, ...centred, paddingHorizontal: 12, paddingBottom: 12 },
  row: { height: 38, justifyContent: 'center', borderTopWidth: StyleSheet.hairlineWidth, borderColor: '#3C3C434A' },
  choice: { ...theme.textStyles.BODY_SM, ...centred, color: '#007AFF' },
  frame: { position: 'absolute', inset: 2, borderWidth: 2, borderRadius: 4, borderColor: HIGHLIGHT },
  arrow: { position: 'absolute', right: -54 },
  caption: { ...theme.textStyles.BODY_SM, ...centred },
})
