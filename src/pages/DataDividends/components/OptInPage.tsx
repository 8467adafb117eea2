import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { Icon } from '../../../components/icons/Icon'
import { Page } from '../../../components/layout/Page'
import { Scene } from '../../../components/pictures/Scene'
import { Touchable } from '../../../components/buttons/Touchable'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { DataUsesCard, type DataUsesProps } from './DataUsesCard'

type Props = DataUsesProps & {
  header?: ReactNode
  title: string
  link: { label: string; onPress: () => void }
  /** The buttons. */
  children: ReactNode
}

const TO_SURFACE = [`${theme.PRIMARY_BACKGROUND_COLOR}00`, theme.PRIMARY_BACKGROUND_COLOR] as const

/** The frame of every page that asks for Data Dividends. */
export function OptInPage({ header, title, link, children, ...uses }: Props) {
  // The image shrinks on a short screen, so that the consent text is visible without scrolling.
  const sceneWidth = useWindowDimensions().height < 740 ? 120 : 250
  return (
    <Page
      header={header}
      scroll={false}
      contentStyle={styles.page}
      footer={
        <>
          <Touchable aria-label={link.label} onPress={() => link.onPress()} style={styles.link}>
            <CustomText style={styles.linkText}>{link.label}</CustomText>
            <Icon name="arrow-forward" size={16} color={theme.colors.ICON_BRAND} />
          </Touchable>
          {children}
        </>
      }
    >
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <Scene
          main="shield"
          companions={uses.isAnonymizedOnly ? ['lock', 'chart'] : ['lock', 'chart', 'megaphone']}
          width={sceneWidth}
        />
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        <DataUsesCard {...uses} />
      </ScrollView>
      <GradientFader height={SPACER_3} colors={TO_SURFACE} gradientEnd={{ x: 0.5, y: 1 }} />
    </Page>
  )
}

const { SPACER_1, SPACER_3, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  page: { padding: 0 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: SPACER_5,
    paddingVertical: SPACER_3,
    gap: SPACER_4,
  },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  link: { flexDirection: 'row', alignSelf: 'center', alignItems: 'center', gap: SPACER_1, height: 40 },
  linkText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
