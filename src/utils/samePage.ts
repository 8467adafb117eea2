import { sameUser } from './sameUser'

let pageInFront = (): string | undefined => undefined

/** Only the navigation container calls this. */
export function readPageWith(read: typeof pageInFront) {
  pageInFront = read
}

/**
 * Call it before an `await`; the returned function tells whether the same user is still on the same page. For whatever
 * opens without the page's navigation object: a browser, a partner's screen, a dialog, a page that a service opens.
 */
export function samePage(): () => boolean {
  const same = sameUser()
  const page = pageInFront()
  return () => same() && pageInFront() === page
}
