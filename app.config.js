// Adds the build settings to app.json.
module.exports = ({ config: { ios, android, ...config } }) => {
  const id = process.env.APP_ID || android.package
  return {
    ...config,
    ios: { ...ios, bundleIdentifier: id },
    android: { ...android, package: id, googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined },
  }
}
