import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { EmojiDisc } from '../../components/pictures/EmojiDisc'
import { Scene } from '../../components/pictures/Scene'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { PurpleText } from '../../components/text/PurpleText'
import { useOnePress } from '../../hooks/useOnePress'
import { getAdjustedMetricBasedOnScreenSize } from '../../theme/screenSize'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'

export function BrowserExtension() {
  const navigation = useNavigation()
  const press = useOnePress()
  const getStarted = press(() => navigation.navigate('BrowserExtensionSimpleStep2'))

  return (
    <Page
      fade={150}
      header={<TitleBar onClose={() => navigation.goBack()} />}
      footer={<FormButton isPrimary title="Get Started" onPress={getStarted} />}
      contentStyle={styles.content}
    >
      <PageIntro
        picture={
          <Scene main="laptop" companions={['coin', 'puzzle']} width={getAdjustedMetricBasedOnScreenSize(130, 230)} />
        }
        title="Zuvi Chrome Extension"
        text="Automatically earn and save when you browse on your computer"
      />
      <Reward emoji="💻">
        <CustomText style={styles.text}>
          Get <PurpleText>400 pts</PurpleText> for installing Zuvi's desktop extension
        </CustomText>
      </Reward>
      <Reward emoji="💰">
        <CustomText style={styles.text}>
          Automatically earn <PurpleText>10 pts per week</PurpleText>
          {'  when you share browser data'}
        </CustomText>
      </Reward>
    </Page>
  )
}

function Reward({ emoji, children }: { emoji: string; children: ReactNode }) {
  return (
    <View style={styles.reward}>
      <EmojiDisc emoji={emoji} />
      {children}
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingTop: 0, paddingBottom: SPACER_2 },
  reward: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    marginBottom: SPACER_3,
    padding: SPACER_4,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  text: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
