import { Emoji } from '../../src/components/icons/Emoji'
import { Disc } from '../../src/components/pictures/Disc'
import { EmojiRays } from '../../src/components/pictures/EmojiRays'
import { OpenedGift } from '../../src/components/pictures/OpenedGift'
import { PhoneScene } from '../../src/components/pictures/PhoneScene'
import { Picture } from '../../src/components/pictures/Picture'
import { PICTURES } from '../../src/components/pictures/pictures'
import { RemoteImage } from '../../src/components/pictures/RemoteImage'
import { RETAILER_LOGOS } from '../../src/components/pictures/retailerLogos'
import { Scene } from '../../src/components/pictures/Scene'
import { CustomText } from '../../src/components/text/CustomText'
import { theme } from '../../src/theme/theme'
import { ACCOUNT_ICONS } from './accountIcons'
import { Named, Shelf } from './Shelf'

export function Pictures() {
  return (
    <>
      <Shelf title="Compositions" wraps>
        <Named name="Disc">
          <Disc name="receipt" />
        </Named>
        <Named name="with a badge">
          <Disc name="mail" badge="check" />
        </Named>
        <Named name="with a digit">
          <Disc size={50}>
            <CustomText style={theme.textStyles.HEADING_SM}>1</CustomText>
          </Disc>
        </Named>
        <Named name="Emoji">
          <Emoji name="money_mouth_face" size={36} />
        </Named>
        <Named name="EmojiRays">
          <EmojiRays name="tada" />
        </Named>
        <Named name="RemoteImage, without a picture">
          <RemoteImage uri={null} width={64} height={64} radius={8} />
        </Named>
      </Shelf>
      <Shelf title="Scene, OpenedGift">
        <Scene main="gift" companions={['coin', 'party', 'star']} />
        <OpenedGift />
      </Shelf>
      <Shelf title="PhoneScene">
        <PhoneScene
          title="Allow “Zuvi” to use your location?"
          rows={['Allow Once', 'Allow While Using App', 'Don’t Allow']}
          press={1}
        />
        <PhoneScene kind="list" title="Usage access" rows={[null, 'Zuvi', null, null]} press={1} />
      </Shelf>
      <Files title="Picture, by name" files={PICTURES} />
      <Files title="Icons of linked accounts" files={ACCOUNT_ICONS} />
      <Files title="RetailerLogo, by key" files={RETAILER_LOGOS} />
    </>
  )
}

function Files({ title, files }: { title: string; files: Partial<Record<string, number>> }) {
  return (
    <Shelf title={title} wraps>
      {Object.entries(files).map(([name, source]) => (
        <Named key={name} name={name}>
          <Picture source={source} size={56} />
        </Named>
      ))}
    </Shelf>
  )
}
