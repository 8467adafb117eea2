const { withAndroidManifest } = require('expo/config-plugins')

const named = (name) => [{ $: { 'android:name': name } }]

const INTENTS = [
  // `canOpenURL` asks for these.
  ...['mailto', 'tel', 'sms', 'market'].map((scheme) => ({
    action: named('android.intent.action.VIEW'),
    data: [{ $: { 'android:scheme': scheme } }],
  })),
  // A web page's button for a photo or a video opens the camera app.
  { action: named('android.media.action.IMAGE_CAPTURE') },
  { action: named('android.media.action.VIDEO_CAPTURE') },
]

const TEXTS = INTENTS.map((intent) => JSON.stringify(intent))

/** A config plugin. From Android 11 on, the app finds no other app for what the manifest's `<queries>` lack. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const [queries] = (mod.modResults.manifest.queries ??= [{}])
    const others = (queries.intent ?? []).filter((intent) => !TEXTS.includes(JSON.stringify(intent)))
    queries.intent = [...others, ...INTENTS]
    return mod
  })
