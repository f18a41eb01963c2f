import { grace } from '../../stand-in/src/samples/sample_churches.ts'
import { expect, expectScreen, test } from '../journey.ts'

const clockInPage = () => new Date().toLocaleString('sv-SE')

test.describe('on a named day in Berlin', () => {
  test.use({ now: '2027-03-14T10:00:00+01:00', timezoneId: 'Europe/Berlin' })

  test('the samples lie around that day, and the phone shows its time', async ({ app, service }) => {
    await expectScreen(app, 'ChurchHome')
    await expect(app.getByRole('heading', { name: 'There is a seat for you' })).toBeVisible()
    expect(await app.evaluate(clockInPage)).toMatch(/^2027-03-14 10:0/)
    // 9:00 in Chicago, on the morning on which its clocks have gone forward.
    expect(service.store.all('ServiceTime', grace)[0]?.attributes['starts_at']).toBe('2027-03-14T14:00:00.000Z')
  })
})
