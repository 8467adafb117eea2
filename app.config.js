// Adds the build settings to app.json.
module.exports = ({ config: { ios, android, ...config } }) => {
  const id = process.env.APP_ID || android.package
  const buildNumber = process.env.BUILD_NUMBER || '1'
  return {
    ...config,
    ios: { ...ios, bundleIdentifier: id, buildNumber },
    android: {
      ...android,
      package: id,
      versionCode: Number(buildNumber),
      googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
    },
  }
}
