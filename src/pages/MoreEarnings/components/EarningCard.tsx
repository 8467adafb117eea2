import type { ComponentProps } from 'react'
import { Pressable } from 'react-native'
import { TaskItem } from '../../../components/cards/TaskItem'
import { Icon } from '../../../components/icons/Icon'
import { useOnePress } from '../../../hooks/useOnePress'

type Props = ComponentProps<typeof TaskItem> & { onPress: () => void }

/** A gradient card that is pressable anywhere. Screen readers and keyboards use its button. */
export function EarningCard({ onPress, ...card }: Props) {
  const act = useOnePress()(onPress)
  return (
    <Pressable accessible={false} importantForAccessibility="no" tabIndex={-1} onPress={() => act()}>
      <TaskItem themeType="Gradient" {...card} onPress={act} />
    </Pressable>
  )
}

/** The card of a reward that the user has set up: it works, or needs fixing. */
export function ActivatedCard({ title, works, onPress }: { title: string; works: boolean; onPress: () => void }) {
  return (
    <EarningCard
      activated
      description={title}
      details={works ? 'Tap to learn more' : 'Tap to fix'}
      buttonText={works ? 'Activated' : 'Fix Error'}
      buttonIcon={<Icon name={works ? 'checkmark-circle' : 'alert-circle'} size={19} />}
      onPress={onPress}
    />
  )
}
