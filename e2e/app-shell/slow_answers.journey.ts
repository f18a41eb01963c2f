// In a full church each answer takes seconds.
import { alpha } from '../group-member-area/inside_steps.ts'
import { expect, test } from '../journey.ts'
import { openLink } from '../steps.ts'

test('a page asks for what it needs side by side', async ({ app, service }) => {
  const signups = '/services/v2/me/available_signups/81'
  const message = '/people/v2/me/messages/91'
  for (const [address, held, beside] of [
    ['services/available_signups/81', `${signups}/signup_sheets`, signups],
    ['messages/91', message, `${message}/view_html`],
    ['giving/profile/pledges', '/giving/v2/me', '/giving/v2/me/pledges'],
    ['my/groups/7/members', '/people/v2/people/1001', `${alpha}/memberships`],
  ] as const) {
    service.control.disturb({ path: held, hold: true, times: 9 })
    const asked = service.control.requests({ path: beside }).length
    await openLink(app, address)
    await expect.poll(() => service.control.requests({ path: beside }).length, address).toBeGreaterThan(asked)
    service.control.settle()
  }
})
