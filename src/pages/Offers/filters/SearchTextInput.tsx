import { useEffect, useRef, useState } from 'react'
import { StyleSheet, TextInput } from 'react-native'
import { STICKY_RETENTION } from '../../../components/buttons/hitSlop'
import { IconButton } from '../../../components/buttons/IconButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { FieldArea } from '../../../components/inputs/FieldArea'
import { CustomText } from '../../../components/text/CustomText'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { toWesternDigits } from '../../../utils/mask'
import type { FilterHandlers } from './useGameFilters'

type Props = Omit<FilterHandlers, 'onCategorySelect'> & { showCancelText: boolean }

const TYPING_PAUSE_MS = 500

/** Holds the typed text itself, so a keystroke does not render the list. The page gets it once typing pauses. */
export function SearchTextInput({ onChangeSearchText, onSearchCancel, onFocus, onBlur, showCancelText }: Props) {
  const field = useRef<TextInput>(null)
  const [text, setText] = useState('')
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(waiting.current), [])

  function change(typed: string) {
    clearTimeout(waiting.current)
    waiting.current = setTimeout(() => onChangeSearchText(typed), TYPING_PAUSE_MS)
    setText(typed)
  }

  function cancel() {
    clearTimeout(waiting.current)
    onSearchCancel()
    setText('')
  }

  return (
    <>
      <FieldArea field={field} style={styles.box}>
        <Icon name="search" size={20} color={theme.MEDIUM_GREY} />
        <TextInput
          ref={field}
          aria-label="Search games"
          placeholder="What do you want to play?"
          placeholderTextColor={theme.MEDIUM_GREY}
          allowFontScaling={false}
          autoCorrect={false}
          enterKeyHint="search"
          value={text}
          onChangeText={(typed) => change(toWesternDigits(typed))}
          onFocus={() => onFocus()}
          onBlur={() => onBlur(text)}
          style={styles.input}
        />
        {!!text && (
          <IconButton
            name="close"
            label="Clear search"
            size={18}
            color={theme.MEDIUM_GREY}
            pressRetentionOffset={STICKY_RETENTION}
            onPress={cancel}
          />
        )}
      </FieldArea>
      {showCancelText && !!text && (
        <Touchable hitSlop={8} pressRetentionOffset={STICKY_RETENTION} onPress={cancel}>
          <CustomText style={[theme.textStyles.BODY_MD, sharedStyles.link]}>Cancel</CustomText>
        </Touchable>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  box: {
    flex: 1,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  input: {
    flex: 1,
    minWidth: 0,
    height: 40,
    fontFamily: theme.FONT_FAMILY,
    fontSize: 14,
    color: theme.ZUVI_BLACK,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
})
