import '@expo/metro-runtime'
import { startInBrowser } from './simulator/browser/startInBrowser'
import { showGallery } from './simulator/gallery/showGallery'
import { startApp } from './src/App'

if (new URLSearchParams(location.search).has('gallery')) showGallery()
else startInBrowser(startApp)
