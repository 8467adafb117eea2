import '@expo/metro-runtime'
import { startInBrowser } from './simulator/browser/startInBrowser'
import { startApp } from './src/App'

startInBrowser(startApp)
