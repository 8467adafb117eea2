import { Pressable, StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CardGradient } from '../../../components/cards/CardGradient'
import { TextBadge } from '../../../components/cards/TextBadge'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { pointsColumn, taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { useTapResearchHandler } from '../useTapResearchHandler'

const TITLE = 'Highest Qualification Surveys'

export function TapResearchCard() {
  const open = useTapResearchHandler()
  return (
    <Pressable
      role="group"
      aria-label={TITLE}
      accessible={false}
      importantForAccessibility="no"
      tabIndex={-1}
      onPress={open}
    >
      <CardGradient style={styles.card}>
        <View style={styles.top}>
          <View style={pointsColumn}>
            <CustomText style={[taskItemStyles.claimPoints, styles.figure]}>1K+</CustomText>
            <CustomText style={taskItemStyles.claimPointsText}>PTS</CustomText>
          </View>
          <View style={styles.texts}>
            <CustomText numberOfLines={1} style={styles.title}>
              {TITLE}
            </CustomText>
            <TextBadge isSmall text="Tap Research" />
          </View>
        </View>
        <Touchable activeOpacity={0.7} style={[taskItemStyles.claimBtn, styles.button]} onPress={open}>
          <CustomText style={[taskItemStyles.taskBtnText, styles.buttonText]}>Start</CustomText>
        </Touchable>
        <Picture name="dollar" size={125} tilt={12} style={styles.dollar} />
      </CardGradient>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {
    height: 160,
    paddingVertical: 20,
    justifyContent: 'space-between',
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    overflow: 'hidden',
  },
  top: { flexDirection: 'row', alignItems: 'center', paddingRight: 12 },
  figure: { fontSize: 24 },
  texts: { flex: 1, alignItems: 'flex-start', gap: 4 },
  title: { ...theme.textStyles.BODY_LG_STRONG, fontSize: 15, color: theme.ZUVI_BLACK },
  button: { width: '90%', alignSelf: 'center', backgroundColor: 'white' },
  buttonText: { color: theme.ZUVI_BLACK },
  dollar: { position: 'absolute', right: 0, bottom: 0, pointerEvents: 'none' },
})
