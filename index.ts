import 'react-native-gesture-handler'
import { startApp } from './src/App'

startApp()
