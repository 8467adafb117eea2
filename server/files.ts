import { readFileSync, statSync } from 'node:fs'
import { extname, join, sep } from 'node:path'
import { Reply } from './routes'

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
}

/** A file below the folder; 404 for anything else. */
export function fileIn(folder: string, path: string): Reply {
  const file = join(folder, decodeURIComponent(path))
  const isThere = file.startsWith(join(folder, sep)) && statSync(file, { throwIfNoEntry: false })?.isFile()
  if (!isThere) return new Reply(404, { message: 'Not found' })
  return new Reply(200, readFileSync(file), TYPES[extname(file)] ?? 'application/octet-stream')
}
