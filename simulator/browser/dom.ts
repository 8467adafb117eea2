export type Child = Node | string | false | undefined

/** Creates an element with these properties and children. Strings are never parsed as HTML. */
export function el<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: NoInfer<Partial<HTMLElementTagNameMap[Tag]>> = {},
  ...children: Child[]
): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag)
  Object.assign(element, properties)
  element.append(...children.filter((child): child is Node | string => !!child))
  return element
}

export const button = (label: string, onclick: () => unknown, className = '') =>
  el('button', { type: 'button', className, onclick }, label)

export const addStyles = (css: string) => document.head.append(el('style', {}, css))
