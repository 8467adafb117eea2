import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { TaskItem } from '../../../components/cards/TaskItem'
import { shuffleList } from '../../../utils/shuffle'
import { useWallPress } from '../shared/useWallPress'

const PARTNERS = [
  { wall: 'revu', title: 'RevU Offers' },
  { wall: 'adgem', title: 'AdGem Offers' },
] as const

/** The cards of the two partner offer walls. A shuffled order stays for as long as they are mounted. */
export function PartnerRows({ isShuffled }: { isShuffled?: boolean }) {
  const openWall = useWallPress('[Offerwall]')
  const [partners] = useState(() => (isShuffled ? shuffleList([...PARTNERS]) : PARTNERS))

  return (
    <View style={styles.rows}>
      {partners.map(({ wall, title }) => (
        <TaskItem
          key={wall}
          themeType="Light"
          earnings="1K+"
          earningsType="PTS"
          description={title}
          details="Earn on new offers daily"
          buttonText="Start"
          onPress={() => openWall(wall)}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ rows: { gap: 12 } })
