// Generates the native projects in a temporary folder, and checks what an installed app cannot do without.
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { EXPO, EXPO_ENV, runOrExit } from './run.mjs'

const granted = (name) => `<uses-permission android:name="android.permission.${name}"/>`
const text = (name) => new RegExp(`NS${name}UsageDescription</key>\\s*<string>\\w`)

/** What the code asks for while it runs. */
const requested = readFileSync('src/native/Permissions.ts', 'utf8').match(/AndroidPermission =([^\n]*\n[^\n]*)/)[1]

const NEEDS = {
  'android/app/src/main/AndroidManifest.xml': [
    ...[...requested.match(/[A-Z_]{3,}/g), 'INTERNET', 'VIBRATE', 'PACKAGE_USAGE_STATS'].map(granted),
    'com.google.android.gms.permission.AD_ID',
    'android:scheme="zuvi"',
    'android:allowBackup="false"',
    'android.media.action.IMAGE_CAPTURE',
  ],
  'android/app/src/main/java/com/zuvi/check/MainActivity.kt': [
    // Old links are dropped, the one that reopens the app is kept, and a script that still runs hears of it.
    'FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY',
    /fun onNewIntent.*\s*setIntent\(intent\)/,
    'it.onNewIntent(intent)',
    // Two fingers do not end the app.
    /fun dispatchTouchEvent.*\s*try/,
  ],
  // Android sends a payment once, and gives up a dead connection or address.
  'android/app/src/main/java/com/zuvi/check/MainApplication.kt': ['setOkHttpClientFactory(zuvi.HttpClient)'],
  'android/app/src/main/java/zuvi/HttpClient.kt': [
    'isOneShot() = true',
    'pingInterval(5,',
    'connectTimeout(10,',
    'maxRequestsPerHost = 32',
  ],
  'android/app/build.gradle': ['versionCode 42', 'signingConfig signingConfigs.release'],
  'android/app/src/main/res/values/styles.xml': [
    'xmlns:tools=',
    '<item name="colorAccent">',
    '<item name="android:useBoundsForWidth" tools:targetApi="35">false<',
  ],
  'android/app/src/main/res/drawable-hdpi/notification_icon.png': ['PNG'],
  'ios/Zuvi/Info.plist': [
    // Without its text, iOS ends the app at the call.
    ...['Camera', 'Microphone', 'PhotoLibraryAdd', 'HealthShare', 'UserTracking'].map(text),
    // The App Store asks for these, since libraries contain calls that Zuvi never makes.
    ...['HealthUpdate', 'Motion', 'PhotoLibrary'].map(text),
    ...['LocationWhenInUse', 'LocationAlwaysAndWhenInUse'].map(text),
    '<string>zuvi</string>',
    '<string>com.zuvi.check</string>',
    /CFBundleVersion<\/key>\s*<string>42</,
    // Without it, the App Store asks about encryption at each upload.
    /ITSAppUsesNonExemptEncryption<\/key>\s*<false/,
    // Without it, an app built with Xcode 27 ends before its first frame.
    /UISceneDelegateClassName<\/key>\s*<string>EXExpoAppSceneDelegate</,
  ],
  // Without it, iOS names no Wi-Fi.
  'ios/Zuvi/Zuvi.entitlements': ['com.apple.developer.networking.wifi-info'],
  'ios/Zuvi/AppDelegate.swift': ['ExpoReactNativeFactoryProvider', 'URLCache.shared.diskCapacity = 0'],
  // The App Store refuses "true" without a list of domains.
  'ios/Zuvi/PrivacyInfo.xcprivacy': [/NSPrivacyTracking<\/key>\s*<false/],
}
const UNENCRYPTED_TRAFFIC = /usesCleartextTraffic="true"|NSAllowsArbitraryLoads<\/key>\s*<true/

const project = mkdtempSync(join(tmpdir(), 'zuvi-'))
process.on('exit', () => rmSync(project, { recursive: true, force: true }))

console.log('Generating the iOS and Android projects …')
for (const part of ['app.json', 'app.config.js', 'package.json', 'phone', 'src/assets']) {
  cpSync(part, join(project, part), { recursive: true })
}
symlinkSync(resolve('node_modules'), join(project, 'node_modules'), 'junction')
runOrExit(`node ${EXPO} prebuild --no-install "${project}"`, {
  ...EXPO_ENV,
  CI: '1',
  APP_ID: 'com.zuvi.check',
  BUILD_NUMBER: '42',
})

const problems = Object.entries(NEEDS).flatMap(([path, needs]) => {
  const file = join(project, path)
  const content = existsSync(file) ? readFileSync(file, 'utf8') : ''
  const missing = needs.filter((need) => (need instanceof RegExp ? !need.test(content) : !content.includes(need)))
  return [
    ...missing.map((need) => `${path} lacks ${need}`),
    ...(UNENCRYPTED_TRAFFIC.test(content) ? [`${path} allows unencrypted traffic`] : []),
  ]
})
if (problems.length) {
  console.error(problems.join('\n'))
  process.exit(1)
}
console.log('They hold every permission, text and setting that the app needs.')
