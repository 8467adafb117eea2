import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Page } from '../../components/layout/Page'
import { useOnePress } from '../../hooks/useOnePress'
import { clearUserStore } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'
import { theme } from '../../theme/theme'
import { Slide } from './components/Slide'
import { StoryViewer } from './components/StoryViewer'
import { LAUNCH_SLIDES } from './launchSlides'
import { useStory } from './useStory'

export function NewCarousel() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const story = useStory(LAUNCH_SLIDES.length)

  function handleGetStarted() {
    dispatch(clearUserStore())
    navigation.navigate('PhoneSignin')
  }

  return (
    <Page
      scroll={false}
      contentStyle={styles.content}
      footer={
        <View style={styles.buttonPlace}>
          {story.hasReachedEnd && <FormButton isPrimary title="Get Started" onPress={press(handleGetStarted)} />}
        </View>
      }
    >
      <StoryViewer story={story} renderSlide={(index) => <Slide {...LAUNCH_SLIDES[index]} />} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { padding: 0 },
  // Reserved from the start, so that the slides do not move when the button appears.
  buttonPlace: { height: theme.PRIMARY_BUTTON_HEIGHT },
})
