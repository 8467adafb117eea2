import '@expo/metro-runtime'
import { startInBrowser } from './simulator/browser/startInBrowser'

// Installs the loader for `import()`. Importing all of "expo" would put React DOM into this first script, so only `npm
// run dev` does that, for hot reloading.
if (__DEV__) require('expo')
else require('expo/src/async-require')

void startInBrowser()
