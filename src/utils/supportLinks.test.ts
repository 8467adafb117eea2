import { expect, test } from 'vitest'
import { os } from './platform'
import { supportLinksFor } from './supportLinks'

const user = { id: 7, email: 'ann+1@example.com', phoneNumber: '+12133734253' }
const template = '{user_id}/{email}/{operating_system}/{phone_number}/{user_id}'
const value = { links: { all: template, revu: template, cashout: template, other: 5 } }

test('each topic gets the details of its group, encoded', () => {
  expect(supportLinksFor(user, 'v2', value)).toEqual({
    revu: `7/ann%2B1%40example.com/${os}/{phone_number}/{user_id}`,
    cashout: '7/ann%2B1%40example.com/{operating_system}/2133734253/{user_id}',
  })
})

test('other cohorts get one link with only the id, or none without a template', () => {
  expect(supportLinksFor(user, 'v1', value)).toEqual({ all: template.replace('{user_id}', '7') })
  expect(supportLinksFor(user, 'v1', undefined)).toEqual({})
})
