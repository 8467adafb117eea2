import app from '../app.json'

export const appInfo = { name: app.expo.name, displayName: app.expo.name }
