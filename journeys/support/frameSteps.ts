import type { PhoneDriver } from './journey'

export const sidebarOf = (phone: PhoneDriver) => phone.page.getByRole('navigation', { name: 'Sidebar' })

export const tabButton = (phone: PhoneDriver, name: 'Home' | 'Gaming') => phone.page.getByRole('tab', { name })

export const openSidebar = (phone: PhoneDriver) => phone.page.getByRole('button', { name: 'Menu' }).click()

export const pressInSidebar = (phone: PhoneDriver, name: string) =>
  sidebarOf(phone).getByRole('button', { name, exact: true }).click()

export async function openFromSidebar(phone: PhoneDriver, name: string) {
  await openSidebar(phone)
  await pressInSidebar(phone, name)
}
