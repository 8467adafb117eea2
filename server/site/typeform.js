// Fake form library: shows the form in an iframe and forwards its submit event.
window.typeformEmbed = {
  makeWidget(element, address, { onSubmit, onReady }) {
    const form = Object.assign(document.createElement('iframe'), { src: address, title: 'Form' })
    form.style.cssText = 'display: block; width: 100%; height: 100vh; border: 0'
    form.addEventListener('load', () => onReady?.())
    element.replaceChildren(form)
    addEventListener('message', ({ source, data }) => {
      if (source === form.contentWindow && data === 'onSubmit') onSubmit?.()
    })
  },
}
