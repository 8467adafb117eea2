import '@expo/metro-runtime'
import { startInBrowser } from './simulator/browser/startInBrowser'

// Sets up what loads the script behind an `import()`. All of "expo" would bring React DOM into this first script, so
// only `npm run dev` takes it, to show edits.
if (__DEV__) require('expo')
else require('expo/src/async-require')

void startInBrowser()
