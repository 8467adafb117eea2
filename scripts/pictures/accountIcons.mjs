import { mkdirSync, readFileSync } from 'node:fs'
import { app, png, svg } from './tools.mjs'

// Icons of linked accounts: object, background, badge. Each is a file of its own, because the app looks up its scale by
// the file.
const grounds = {
  disc: '<linearGradient id="g" x1=".1" y1=".1" x2=".9" y2=".8"><stop stop-color="#F9E7E4"/><stop offset="1" stop-color="#DAC4FF"/></linearGradient><circle cx="128" cy="128" r="128" fill="url(#g)"/>',
  tile: '<rect width="256" height="256" rx="56" fill="#E3D6F9"/>',
  black: '<rect width="256" height="256" rx="56" fill="#0E0E0E"/>',
}

const accounts = {
  'EmailLinking/Gmail': ['mail'],
  'EmailLinking/GmailIconwBg': ['mail', 'disc'],
  'EmailLinking/MailPurpleGold': ['mail', 'disc', 'coin'],
  'EmailLinking/GmailwSuccessBadge': ['mail', 'disc', 'checkStatus'],
  'EmailLinking/GmailwErrorBadge': ['mail', 'disc', 'errorStatus'],
  'Health/AppleHealthIconStripped': ['Hearts'],
  'Health/AppleHealthIcon': ['Hearts', 'disc'],
  'Health/AppleHealthIconConnectedBg': ['Hearts', 'disc', 'checkStatus'],
  'Health/AppleHealthIconErrorBg': ['Hearts', 'disc', 'errorStatus'],
  'Health/GoogleFitIcon': ['shoe', 'disc'],
  'Health/GoogleFitIconConnectedBg': ['shoe', 'disc', 'checkStatus'],
  'Health/GoogleFitIconError': ['shoe', 'disc', 'errorStatus'],
  'Health/GoogleFitIconErrorBg': ['shoe', 'disc', 'errorStatus'],
  'MoreEarnings/LocationPin': ['pin'],
  'MoreEarnings/LocationTile': ['pin', 'tile'],
  'ChatGPT/ChatGPT': ['speech', 'black'],
  'CardLink/cardIcon': ['card', 'disc'],
}

for (const [name, [object, ground, badge]] of Object.entries(accounts)) {
  const put = (file, at, size) =>
    `<image href="data:image/png;base64,${readFileSync(`${app}/Objects/${file}.png`).toString('base64')}" x="${at}" y="${at}" width="${size}" height="${size}"/>`
  mkdirSync(`${app}/${name.split('/')[0]}`, { recursive: true })
  await png(
    svg(
      `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256">${ground ? grounds[ground] + put(object, 49, 158) : put(object, 0, 256)}${badge ? put(badge, 172, 84) : ''}</svg>`,
    ),
    `${app}/${name}.png`,
  )
}
