import { resolve } from 'node:path'
import { fileIn } from './files'
import { webPage, type Handler, type Routes } from './routes'

const FILES = resolve('server/site')
const PICTURES = resolve('server/pictures')
const OBJECTS = resolve('src/assets/Objects')

/** Title and text by the first part of the path. */
const PAGES = new Map([
  ['privacy', ['Privacy Policy', 'Here stands what Zuvi collects, why, and how you withdraw a consent.']],
  ['terms', ['Terms of Service', 'Here stands how points are earned and paid out.']],
  ['help', ['Help Center', 'Here stand the answers to common questions, and the way to our support.']],
  ['app-store', ['App Store', 'Here stands the latest version of Zuvi.']],
  ['google-play', ['Google Play', 'Here stands the latest version of Zuvi.']],
])

const OTHER_PAGE = ['An outside page', 'It stands in for a page of a partner or of our web site.']

const ONBOARDING_ICONS = new Map([
  ['ControllerIcon', 'joypad'],
  ['ShopIcon', 'bags'],
  ['ScanIcon', 'receipt'],
  ['LocationIcon', 'pin'],
  ['SurveyIcon', 'speech'],
  ['BankIcon', 'bank'],
  ['CarIcon', 'car'],
  ['OtherIcon', 'sparkles'],
])

const escaped = (text: string) => text.replace(/[&<>"']/g, (mark) => `&#${mark.charCodeAt(0)};`)

/** Every page ends with the address that it was called with. Its script adds the part after "#", which is not sent. */
export function page(url: string, [title, text]: string[], controls = '') {
  return webPage(`<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="stylesheet" href="/site/site.css">
<main><h1>${title}</h1><p>${text}</p>${controls}<code>${escaped(url)}</code></main>
<script>document.querySelector('code').append(location.hash)</script>`)
}

const postButton = (label: string, post: string, ...messages: string[]) =>
  `<button onclick="${messages.map((message) => post.replace('…', `'${message}'`)).join(';')}">${label}</button>`

const TO_FORM_LIBRARY = `parent.postMessage(…, '*')`
const TO_APP = 'ReactNativeWebView.postMessage(…)'

const submitButtons = (post: string) =>
  postButton('Submit', post, 'onSubmit') + postButton('Submit twice', post, 'onSubmit', 'onSubmit')

const form: Handler = ({ url }) =>
  page(url, ['A short form', 'Its questions would stand here.'], submitButtons(TO_FORM_LIBRARY))

const aiSurvey: Handler = ({ url }) =>
  page(
    url,
    ['AI survey', 'Its conversation would run here.'],
    submitButtons(TO_APP) + postButton('Screen out', TO_APP, 'onScreenout') + postButton('Close', TO_APP, 'close'),
  )

const anyPage: Handler = ({ url, params }) => page(url, PAGES.get(params.page) ?? OTHER_PAGE)

/** What stands in for our web site, the picture host and the partners' pages. None of it takes a token. */
export const siteRoutes: Routes = {
  open: {
    'POST /site/push/events': () => ({}),

    'GET /site/site.css': () => fileIn(FILES, 'site.css'),
    'GET /site/typeform.js': () => fileIn(FILES, 'typeform.js'),
    'GET /site/trellis.js': () => fileIn(FILES, 'trellis.js'),

    'GET /site/assets/:picture': ({ params }) => fileIn(PICTURES, params.picture),
    'GET /site/pictures/:picture': ({ params }) => fileIn(PICTURES, params.picture),
    'GET /site/assets/Objects/:picture': ({ params }) => fileIn(OBJECTS, params.picture),
    'GET /site/assets/GamingOnboarding/:picture': ({ params }) =>
      fileIn(OBJECTS, `${ONBOARDING_ICONS.get(params.picture.replace(/(@[23]x)?\.png$/, ''))}.png`),

    'GET /site/form': form,
    'GET /site/form/:name': form,
    'GET /site/ai-survey': aiSurvey,

    'GET /site/:page': anyPage,
    'GET /site/:page/:second': anyPage,
    'GET /site/:page/:second/:third': anyPage,
    'GET /site/:page/:second/:third/:fourth': anyPage,
  },
}
