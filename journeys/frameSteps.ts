import type { PhoneInHand } from './journey'

export const sidebarOf = (phone: PhoneInHand) => phone.page.getByRole('navigation', { name: 'Sidebar' })

export const tabButton = (phone: PhoneInHand, name: 'Home' | 'Gaming') => phone.page.getByRole('tab', { name })

export const openSidebar = (phone: PhoneInHand) => phone.page.getByRole('button', { name: 'Menu' }).click()

export const pressInSidebar = (phone: PhoneInHand, name: string) =>
  sidebarOf(phone).getByRole('button', { name, exact: true }).click()

export async function openFromSidebar(phone: PhoneInHand, name: string) {
  await openSidebar(phone)
  await pressInSidebar(phone, name)
}
