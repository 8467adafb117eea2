import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { EmojiDisc } from '../../components/pictures/EmojiDisc'
import { CustomText } from '../../components/text/CustomText'
import { FormButton } from '../../components/buttons/FormButton'
import { GradientFader } from '../../components/gradients/GradientFader'
import { PurpleText } from '../../components/text/PurpleText'
import { Page } from '../../components/layout/Page'
import { PageIntro } from '../../components/text/PageIntro'
import { Scene } from '../../components/pictures/Scene'
import { TitleBar } from '../../components/layout/TitleBar'
import { useOnePress } from '../../hooks/useOnePress'
import { getAdjustedMetricBasedOnScreenSize } from '../../theme/screenSize'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'

const INTO_THE_PAGE = [`${theme.PRIMARY_BACKGROUND_COLOR}00`, theme.PRIMARY_BACKGROUND_COLOR] as const

export function BrowserExtension() {
  const navigation = useNavigation()
  const press = useOnePress()
  const getStarted = press(() => navigation.navigate('BrowserExtensionSimpleStep2'))

  return (
    <Page
      scroll={false}
      header={<TitleBar onClose={() => navigation.goBack()} />}
      footer={<FormButton isPrimary title="Get Started" onPress={getStarted} />}
      contentStyle={styles.page}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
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
            Automatically earn <PurpleText>10 pts per week</PurpleText> when you share browser data
          </CustomText>
        </Reward>
      </ScrollView>
      <GradientFader height={SPACER_5} colors={INTO_THE_PAGE} gradientEnd={{ x: 0.5, y: 1 }} />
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

const { SPACER_2, SPACER_3, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  page: { padding: 0 },
  content: { paddingHorizontal: SPACER_5, paddingBottom: SPACER_2 },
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
