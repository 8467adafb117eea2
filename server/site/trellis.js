// Fake insurance widget: one button for each possible outcome.
{
  const styles = new URL('site.css', document.currentScript.src).href
  const offerPage = new URL('insurance-offer', document.currentScript.src).href
  const el = (tag, properties) => Object.assign(document.createElement(tag), properties)

  function outcomes({ onEvent, onConnect, onClose }) {
    const account = { accountReferenceId: `connection-${Date.now()}`, issuer: { name: 'Harbor Mutual' } }
    const view = (name) => onEvent('TRANSITION_VIEW', { view_name: name })
    const post = (text) => window.ReactNativeWebView.postMessage(text)
    return {
      'Link by login'() {
        view('Credentials')
        onConnect(account.accountReferenceId, account)
        onClose(null, { ...account, accountLinked: true })
      },
      'Enter by hand, to the end'() {
        view('No Login Form')
        view('Quote Loading')
        onClose(null, { ...account, accountLinked: false })
      },
      'Give up on the way'() {
        view('No Login Form')
        onClose(null, {})
      },
      'Tap an offer'() {
        onEvent('CLICK_OFFER', { offer: { clickUrl: offerPage } })
        window.open(offerPage)
      },
      'Post a message that is no JSON': () => post('hello'),
      'Post JSON that is no object': () => post('null'),
    }
  }

  window.Savvy = {
    configure: (options) => ({
      open() {
        const page = el('main')
        const buttons = Object.entries(outcomes(options)).map(([textContent, onclick]) =>
          el('button', { textContent, onclick }),
        )
        const links = [
          el('a', { textContent: 'A page in its place', href: 'https://insurer.example/' }),
          el('a', { textContent: 'A page in a new window', href: offerPage, target: '_blank' }),
        ]
        page.append(el('h1', { textContent: 'Trellis' }), ...buttons, ...links)
        const parent = document.body ?? document.documentElement
        parent.append(el('link', { rel: 'stylesheet', href: styles }), page)
      },
    }),
  }
}
