// The baseline: a nearly empty app with the libraries that every Zuvi screen uses.
import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { createDrawerNavigator } from '@react-navigation/drawer'
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { configureStore } from '@reduxjs/toolkit'
import { registerRootComponent } from 'expo'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import Svg, { Circle } from 'react-native-svg'
import { Provider } from 'react-redux'

const store = configureStore({ reducer: () => ({}) })
const Stack = createStackNavigator()

function First() {
  const [slide, setSlide] = useState(1)
  return (
    <View>
      <Svg width={48} height={48}>
        <Circle cx={24} cy={24} r={24} />
      </Svg>
      <View role="progressbar" aria-valuenow={slide} />
      <Pressable role="button" aria-label="Next slide" onPress={() => setSlide(slide + 1)}>
        <Text>Slide {slide}</Text>
      </Pressable>
    </View>
  )
}

const Second = () => <Text>Second page</Text>

function Tabs() {
  const { Navigator, Screen } = createBottomTabNavigator()
  return (
    <Navigator>
      <Screen name="Tab" component={Second} />
    </Navigator>
  )
}

function Drawer() {
  const { Navigator, Screen } = createDrawerNavigator()
  return (
    <Navigator>
      <Screen name="Tabs" component={Tabs} />
    </Navigator>
  )
}

registerRootComponent(() => (
  <Provider store={store}>
    <GestureHandlerRootView>
      <SafeAreaProvider>
        <NavigationContainer>
          <BottomSheetModalProvider>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="First" component={First} />
              <Stack.Screen name="Drawer" component={Drawer} />
            </Stack.Navigator>
          </BottomSheetModalProvider>
        </NavigationContainer>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  </Provider>
))
