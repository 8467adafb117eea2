import { useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FormButton } from '../../src/components/buttons/FormButton'
import { CardGradient } from '../../src/components/cards/CardGradient'
import { TaskItem } from '../../src/components/cards/TaskItem'
import { GradientFader } from '../../src/components/gradients/GradientFader'
import { Carousel, type CarouselHandle } from '../../src/components/layout/Carousel'
import { PageDots } from '../../src/components/layout/PageDots'
import { Picture } from '../../src/components/pictures/Picture'
import type { PictureName } from '../../src/components/pictures/pictures'
import { RetailerLogo } from '../../src/components/pictures/RetailerLogo'
import { theme } from '../../src/theme/theme'
import { say } from './say'
import { Shelf } from './Shelf'

const SLIDES: PictureName[] = ['gift', 'trophy', 'balloon', 'pig']

export function Cards() {
  const carousel = useRef<CarouselHandle>(null)
  const [slide, setSlide] = useState(0)
  const { width } = useWindowDimensions()
  const task = {
    earnings: '1K+',
    earningsType: 'PTS',
    details: 'One line of details',
    buttonText: 'Start',
    onPress: say('Task pressed'),
  }
  return (
    <>
      <Shelf title="TaskItem">
        <TaskItem {...task} themeType="Light" description="Light" />
        <TaskItem
          {...task}
          themeType="Light"
          hasOutline
          earnings="1,250"
          description="A title that is too long for its line"
        />
        <TaskItem
          {...task}
          themeType="Error"
          earnings={<RetailerLogo retailer="target" size={40} badge="error" />}
          earningsType=""
          description="Error"
        />
        <TaskItem {...task} themeType="Gradient" description="Gradient" />
        <TaskItem
          {...task}
          themeType="Gradient"
          earnings={0}
          activated
          description="Activated"
          buttonText="Activated"
        />
        <TaskItem {...task} themeType="Light-Gradient" description="Light-Gradient" />
        <TaskItem themeType="Lighter-Gradient" description="Lighter-Gradient, no button" hasCTA={false} />
      </Shelf>
      <Shelf title="Carousel, PageDots">
        <Carousel
          ref={carousel}
          data={SLIDES}
          width={width - 40}
          height={143}
          slideWidth={width - 100}
          onSnapToItem={setSlide}
          press={{ label: (name) => name, onPress: (name) => say(`Slide ${name} pressed`)() }}
          renderItem={(name) => (
            <CardGradient style={styles.slide}>
              <Picture name={name} size={92} floats />
            </CardGradient>
          )}
        />
        <PageDots count={SLIDES.length} index={slide} />
        <FormButton title="Next slide" onPress={() => carousel.current?.next()} />
      </Shelf>
      <Shelf title="GradientFader">
        <View style={styles.faded}>
          <GradientFader height={80} />
        </View>
      </Shelf>
    </>
  )
}

const styles = StyleSheet.create({
  slide: {
    flex: 1,
    marginHorizontal: 6,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    alignItems: 'center',
    justifyContent: 'center',
  },
  faded: { height: 100, backgroundColor: theme.ZUVI_PURPLE },
})
