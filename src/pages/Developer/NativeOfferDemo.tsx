import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { TextField } from '../../components/inputs/TextField'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch } from '../../store/hooks'
import { getOfferById } from '../../store/offers/offersOperations'
import { GameSource } from '../Offers/shared/gameSource'
import { Card } from './components/Card'
import { ColoredButton } from './components/ColoredButton'
import { DeveloperPage } from './components/DeveloperPage'
import { DropDown } from './components/DropDown'

const PLATFORMS = ['iOS', 'Android'] as const

/** Opens any offer by its id, whether or not it is in the user's lists. */
export function NativeOfferDemo() {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const press = useOnePress()
  const [id, setId] = useState('')
  const [platform, setPlatform] = useState<(typeof PLATFORMS)[number]>('iOS')

  async function onPreview() {
    const fetched = await dispatch(getOfferById({ id: parseInt(id, 10), platform }))
    if (!getOfferById.fulfilled.match(fetched)) return
    const { id: offerId, type } = fetched.payload
    navigation.navigate('NativeOfferDetailsPage', {
      offerId,
      type: type === 'action' ? 'actions' : 'games',
      source: GameSource.Demo,
    })
  }

  return (
    <DeveloperPage title="Native Offer Demo">
      <Card title="Enter Offer ID">
        <TextField
          aria-label="Offer ID"
          placeholder="Enter a number"
          keyboardType="numeric"
          value={id}
          onChangeText={setId}
        />
      </Card>
      <Card title="Select Platform">
        <DropDown
          label="Platform"
          options={PLATFORMS}
          value={platform}
          shown={platform.toUpperCase()}
          onPick={setPlatform}
        />
      </Card>
      <ColoredButton title="Preview" onPress={press(onPreview)} />
    </DeveloperPage>
  )
}
