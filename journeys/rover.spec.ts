import { expect, test } from './support/journey'

test('when Rover wakes the app, the receipts of a linked account reach the server', async ({ phone, server }) => {
  const connections = [{ merchantId: 101, account: 'ann', password: 'secret' }]
  await phone.start({ user: 'ann' })
  await expect.poll(() => phone.callsTo('Rover.configure')).toHaveLength(1)
  await phone.page.evaluate((held) => window.phone.memory('Rover.connections', held).set(held), connections)

  await phone.toBackground()
  await phone.emit('Rover.backgroundSessionStarts')

  await expect
    .poll(() => server.calls('POST /Live/rover-collect'))
    .toMatchObject([{ body: { retailerName: 'walmart' } }])
})
