import { useState } from 'react'
import { CameraButton } from '../../src/components/buttons/CameraButton'
import { FormButton } from '../../src/components/buttons/FormButton'
import { IconButton } from '../../src/components/buttons/IconButton'
import { ErrorMessage } from '../../src/components/feedback/ErrorMessage'
import { ProgressBar } from '../../src/components/feedback/ProgressBar'
import { Shimmer } from '../../src/components/feedback/Shimmer'
import { Spinner } from '../../src/components/feedback/Spinner'
import { IconTile } from '../../src/components/icons/IconTile'
import { MaterialIcon } from '../../src/components/icons/MaterialIcon'
import { CheckBox } from '../../src/components/inputs/CheckBox'
import { Slider } from '../../src/components/inputs/Slider'
import { TextField } from '../../src/components/inputs/TextField'
import { Toggle } from '../../src/components/inputs/Toggle'
import { TitleBar } from '../../src/components/layout/TitleBar'
import { CustomText } from '../../src/components/text/CustomText'
import { LinkText } from '../../src/components/text/LinkText'
import { theme } from '../../src/theme/theme'
import { say } from './say'
import { Named, Shelf } from './Shelf'

const PHONE_MASK = '+1 (999) 999-9999'

export function Controls() {
  const [isOn, setIsOn] = useState(true)
  const [phone, setPhone] = useState('')
  const [price, setPrice] = useState(5.99)
  return (
    <>
      <Shelf title="FormButton">
        <FormButton isPrimary title="Primary" onPress={say('Primary pressed')} />
        <FormButton title="Outline" onPress={say('Outline pressed')} />
        <FormButton isPrimary disabled title="Disabled" />
        <FormButton isPrimary loading title="Loading" />
        <FormButton buttonType="clear" title="Clear" onPress={say('Clear pressed')} />
      </Shelf>
      <Shelf title="TitleBar">
        <TitleBar title="A title" onBack={say('BackButton pressed')} onClose={say('CloseButton pressed')} />
      </Shelf>
      <Shelf title="Small things" wraps>
        <Named name="CheckBox">
          <CheckBox checked={isOn} onPress={setIsOn} accessibilityLabel="Terms" />
        </Named>
        <Named name="disabled">
          <CheckBox checked={isOn} onPress={setIsOn} disabled accessibilityLabel="Locked" />
        </Named>
        <Named name="Toggle">
          <Toggle label="Reminders" value={isOn} onValueChange={setIsOn} />
        </Named>
        <Named name="Spinner">
          <Spinner />
        </Named>
        <Named name="IconButton">
          <IconButton name="help-circle-outline" label="Help" onPress={say('Help pressed')} />
        </Named>
        <Named name="MaterialIcon">
          <MaterialIcon name="location-off" />
        </Named>
        <Named name="IconTile">
          <IconTile name="gift-outline" />
        </Named>
        <Named name="CameraButton">
          <CameraButton onPress={say('Camera pressed')} />
        </Named>
      </Shelf>
      <Shelf title="TextField, ErrorMessage, LinkText">
        <TextField label="First Name" placeholder="Ann" />
        <TextField
          label="Phone Number"
          mask={PHONE_MASK}
          placeholder="(000) 000-0000"
          value={phone}
          onChangeText={setPhone}
        />
        <ErrorMessage errorValue={phone.length < PHONE_MASK.length && 'Enter all ten digits.'} />
        <CustomText style={theme.textStyles.BODY_MD}>
          Words with <LinkText onPress={say('Link pressed')}>a link</LinkText> in them.
        </CustomText>
      </Shelf>
      <Shelf title="Slider, ProgressBar, Shimmer">
        <CustomText style={theme.textStyles.BODY_LG_STRONG}>${price}</CustomText>
        <Slider label="Price" min={3.99} max={9.99} step={1} value={price} onChange={setPrice} />
        <ProgressBar progress={price / 9.99} />
        <Shimmer height={40} />
      </Shelf>
    </>
  )
}
