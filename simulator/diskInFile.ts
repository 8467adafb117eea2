import { File, Paths } from 'expo-file-system'
import { isRecord, parseJson } from '../src/utils/records'
import type { Disk } from './Phone'

/** The disk of a real phone: one small file, which is written anew at each change. */
export function diskInFile(name: string): Disk {
  const file = new File(Paths.document, name)
  const stored = file.exists ? parseJson(file.textSync()) : undefined
  const items = (isRecord(stored) ? stored : {}) as Record<string, string | undefined>

  function change(key: string, value?: string) {
    items[key] = value
    file.write(JSON.stringify(items))
  }
  return { getItem: (key) => items[key] ?? null, setItem: change, removeItem: change }
}
