const { withAndroidManifest } = require('expo/config-plugins')

const SCHEMES = ['mailto', 'tel', 'sms', 'market']

const named = (name) => [{ $: { 'android:name': name } }]

/** A config plugin. From Android 11 on, `canOpenURL` is false for a scheme that the manifest's `<queries>` lacks. */
module.exports = (config) =>
  withAndroidManifest(config, (mod) => {
    const [queries] = (mod.modResults.manifest.queries ??= [{}])
    const others = (queries.intent ?? []).filter(({ data }) => !SCHEMES.includes(data?.[0].$['android:scheme']))
    const ours = SCHEMES.map((scheme) => ({
      action: named('android.intent.action.VIEW'),
      data: [{ $: { 'android:scheme': scheme } }],
    }))
    queries.intent = [...others, ...ours]
    return mod
  })
