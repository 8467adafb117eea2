import { EXPO, EXPO_ENV, runOrExit } from './run.mjs'

console.log('Building the iOS and Android bundles …')
runOrExit(`node ${EXPO} export --platform ios --platform android --output-dir dist-phones`, EXPO_ENV)
console.log('They are in dist-phones/.')
