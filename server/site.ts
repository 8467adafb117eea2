import { resolve } from 'node:path'
import { fileIn } from './files'
import { webPage, type Handler, type Routes } from './routes'

const FILES = resolve('server/site')
const PICTURES = resolve('server/pictures')
const OBJECTS = resolve('src/assets/Objects')

const PRIVACY_PAGE = [
  'Privacy Policy',
  'This page stands in for what Zuvi collects, why, and how to withdraw a consent.',
]

/** Title and text by the first part of the path. */
const PAGES = new Map([
  ['privacy', PRIVACY_PAGE],
  ['privacy-policy', PRIVACY_PAGE],
  ['terms', ['Terms of Service', 'This page stands in for the rules of earning and cashing out.']],
  ['help', ['Help Center', 'This page stands in for the common questions and the way to our support.']],
  ['app-store', ['App Store', 'This page stands in for Zuvi’s page in the store.']],
  ['google-play', ['Google Play', 'This page stands in for Zuvi’s page in the store.']],
])

const OTHER_PAGE = ['An outside page', 'This stands in for a page of a partner or of our web site.']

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

export const escaped = (text: string) => text.replace(/[&<>"']/g, (mark) => `&#${mark.charCodeAt(0)};`)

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
  page(url, ['A short form', 'This page stands in for its questions.'], submitButtons(TO_FORM_LIBRARY))

const aiSurvey: Handler = ({ url }) =>
  page(
    url,
    ['AI survey', 'This page stands in for its conversation.'],
    submitButtons(TO_APP) + postButton('Screen out', TO_APP, 'onScreenout') + postButton('Close', TO_APP, 'close'),
  )

const anyPage: Handler = ({ url, params }) => page(url, PAGES.get(params.page) ?? OTHER_PAGE)

/** Fakes of our web site, the image host and the partners' pages. None of them needs a token. */
export const siteRoutes: Routes = {
  open: {
    'POST /site/push/events': () => ({}),

    'GET /site/site.css': () => fileIn(FILES, 'site.css'),
    'GET /site/typeform.js': () => fileIn(FILES, 'typeform.js'),
    'GET /site/trellis.js': () => fileIn(FILES, 'trellis.js'),

    'GET /site/assets/:picture': ({ params }) => fileIn(PICTURES, params.picture),
    'GET /site/pictures/:picture': ({ params }) => fileIn(PICTURES, params.picture),
    'GET /site/assets/Objects/:picture': ({ params }) => fileIn(OBJECTS, params.picture),
    'GET /site/assets/Boost/:picture': () => fileIn(OBJECTS, 'squareLogo.png'),
    'GET /site/assets/GamingOnboarding/:picture': ({ params }) =>
      fileIn(OBJECTS, `${ONBOARDING_ICONS.get(params.picture.replace(/(@[23]x)?\.png$/, ''))}.png`),

    'GET /site/form': form,
    'GET /site/form/:name': form,
    'GET /site/form/to/:name': form,
    'GET /site/ai-survey': aiSurvey,

    'GET /site/:page': anyPage,
    'GET /site/:page/:second': anyPage,
    'GET /site/:page/:second/:third': anyPage,
    'GET /site/:page/:second/:third/:fourth': anyPage,
    'GET /site/:page/:second/:third/:fourth/:fifth': anyPage,
  },
}
