import { createContext, useContext, useMemo, useRef, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Emoji } from '../../../components/icons/Emoji'
import { Picture } from '../../../components/pictures/Picture'
import type { PictureName } from '../../../components/pictures/pictures'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

export type GameRulesContent = {
  title: string
  subtitle?: string
  image?: PictureName
  /** `icon` is an emoji's short name. */
  contentNodes: { icon: string; content: ReactNode }[]
  buttonText: string
  secondaryButtonText?: string
  onSecondaryButtonPress?: () => void
}

type GameRules = {
  isOpen: boolean
  open: () => void
  /** Opens the sheet with "Resume Game" on its button. */
  openPause: () => void
  close: () => void
  setContent: (content: GameRulesContent) => void
}

const GameRulesContext = createContext<GameRules | undefined>(undefined)

export function useGameRules() {
  const rules = useContext(GameRulesContext)
  if (!rules) throw new Error('useGameRules must be used within a GameRulesProvider')
  return rules
}

/** The sheet that shows a game's rules before it starts and while it is paused. */
export function GameRulesSheet({ height = 650, children }: { height?: number; children: ReactNode }) {
  const sheet = useRef<SheetHandle>(null)
  const [isOpen, setOpen] = useState(false)
  const [content, setContent] = useState<GameRulesContent>({ title: '', contentNodes: [], buttonText: '' })

  const operations = useMemo(() => {
    function open() {
      setOpen(true)
      sheet.current?.open()
    }
    function close() {
      setOpen(false)
      sheet.current?.close()
    }
    function openPause() {
      setContent((shown) => ({ ...shown, buttonText: 'Resume Game' }))
      open()
    }
    return { open, close, openPause, setContent }
  }, [])
  const rules = useMemo(() => ({ ...operations, isOpen }), [operations, isOpen])

  return (
    <GameRulesContext value={rules}>
      {children}
      <Sheet
        ref={sheet}
        label={content.title}
        header="none"
        height={height}
        drag="none"
        closeOnBackdrop={false}
        closeOnBack={false}
        backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
        onClosed={() => setOpen(false)}
      >
        <Rules {...content} close={operations.close} />
      </Sheet>
    </GameRulesContext>
  )
}

function Rules(props: GameRulesContent & { close: () => void }) {
  const { title, subtitle, image, contentNodes, buttonText, secondaryButtonText, onSecondaryButtonPress, close } = props

  function pressSecondary() {
    onSecondaryButtonPress?.()
    close()
  }

  return (
    <View style={styles.sheet}>
      <View style={styles.rules}>
        <View style={styles.head}>
          {image && <Picture name={image} size={60} style={styles.image} />}
          <CustomText role="heading" style={styles.title}>
            {title}
          </CustomText>
          {!!subtitle && <CustomText style={styles.subtitle}>{subtitle}</CustomText>}
        </View>
        {contentNodes.map(({ icon, content }) => (
          <View key={icon} style={styles.rule}>
            <View aria-hidden style={styles.badge}>
              <Emoji name={icon} size={22} />
            </View>
            <CustomText style={styles.ruleText}>{content}</CustomText>
          </View>
        ))}
      </View>
      <FormButton isPrimary title={buttonText} onPress={close} />
      {!!secondaryButtonText && <FormButton title={secondaryButtonText} onPress={pressSecondary} />}
    </View>
  )
}

const styles = StyleSheet.create({
  sheet: { flexGrow: 1, padding: 20 },
  rules: { flexGrow: 1, justifyContent: 'center', gap: 12, paddingBottom: 16 },
  head: { alignItems: 'center', gap: 4, marginBottom: 12 },
  image: { borderRadius: 14, overflow: 'hidden', marginBottom: 8 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.ZUVI_BLACK, textAlign: 'center' },
  subtitle: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
  rule: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    padding: 16,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  badge: {
    width: 46,
    height: 46,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.ZUVI_VIOLET,
  },
  ruleText: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.ZUVI_BLACK },
})
