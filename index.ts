import 'react-native-gesture-handler'
import { AppRegistry } from 'react-native'
import { appInfo } from './phone/appInfo'
import { restoreNetworkPrimitives } from './phone/networkPrimitives'
import { registerPhone } from './phone/registerPhone'
import { showApp } from './src/App'
import { startApp } from './src/startup/startUp'

registerPhone()
// Set by `npm run phone`. A release build drops this line, and the simulator with it.
if (__DEV__ && process.env.EXPO_PUBLIC_PLAY_PARTNERS) require('./simulator/playPartners').playPartners()
restoreNetworkPrimitives(globalThis)
showApp(startApp())

// Expo's native shell looks up the component "main"; a custom shell looks it up by the app's name.
AppRegistry.registerRunnable(appInfo.name, (parameters) => AppRegistry.runApplication('main', parameters))
