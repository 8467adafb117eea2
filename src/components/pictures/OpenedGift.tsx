import { StyleSheet, View } from 'react-native'
import Svg, { Circle, Defs, RadialGradient, Stop } from 'react-native-svg'
import { Picture } from './Picture'

const GIFT = 150
const LID = GIFT * 0.48
const GLOW = 200

/** The gift with its lid off and coins rising out of it, 220 by 240. */
export function OpenedGift() {
  return (
    <View aria-hidden style={styles.stage}>
      <Svg width={GLOW} height={GLOW} style={styles.glow}>
        <Defs>
          <RadialGradient id="giftGlow">
            <Stop offset={0} stopColor="#FFD65A" stopOpacity={0.75} />
            <Stop offset={1} stopColor="#FFD65A" stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Circle cx={GLOW / 2} cy={GLOW / 2} r={GLOW / 2} fill="url(#giftGlow)" />
      </Svg>
      <Picture name="star" size={46} tilt={-14} style={styles.star} />
      <Picture name="coinPurple" size={46} tilt={16} style={styles.purpleCoin} />
      <Picture name="coin" size={62} tilt={-8} style={styles.coin} />
      <View style={styles.box}>
        <Picture name="gift" size={GIFT} style={{ marginTop: -LID }} />
      </View>
      <View style={styles.lid}>
        <Picture name="gift" size={GIFT} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  stage: { alignSelf: 'center', width: 220, height: 240 },
  glow: { position: 'absolute', left: 10, top: 40 },
  star: { position: 'absolute', left: 44, top: 112 },
  purpleCoin: { position: 'absolute', left: 124, top: 126 },
  coin: { position: 'absolute', left: 78, top: 112 },
  box: { position: 'absolute', left: 35, bottom: 0, height: GIFT - LID, overflow: 'hidden' },
  lid: { position: 'absolute', left: 48, top: 20, height: LID, overflow: 'hidden', transform: [{ rotate: '17deg' }] },
})
