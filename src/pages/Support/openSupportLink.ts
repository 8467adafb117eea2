import { settings } from '../../api/settings'
import { openOutside } from '../../native/openInApp'

/** Hands the address of a ticket to the system without waiting. Without one, the article on missing points opens. */
export function openSupportLink(address: string | undefined) {
  void openOutside(address || settings.missingPointsArticleUrl)
}
