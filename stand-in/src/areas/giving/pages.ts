// The church's web pages for giving. They show what they were opened with, and hold every kind of link.
import { churchPage } from '../../church-site/page.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { escapeHtml } from '../../frame/html_text.ts'
import { fundIds } from '../../samples/sample_giving.ts'
import { hostedChurch, visitor } from '../published-pages/church_pages.ts'

const waysOn = `<label>Memo <input></label>
<ul>
<li><a href="/me/profile/payment-methods">Saved payment methods</a></li>
<li><a href="/giving?bypass_visit=true">Add another fund</a></li>
<li><a href="#">Show the fees</a></li>
<li><a href="/channels">Sermons</a></li>
<li><a href="https://charities.example/register">Our registration</a></li>
<li><a href="//charities.example/report">Annual report</a></li>
</ul>
<button onclick="window.open('/giving/bank_sign_in')">Sign in at your bank</button>`

function givingPage(ask: Ask, title: string, wantedFund: string | null | undefined, amount: string | null) {
  const church = hostedChurch(ask)
  const funds = ask.store.all('Fund', church?.id ?? '')
  const fund = wantedFund ? funds.find(({ id, attributes }) => [id, attributes['slug']].includes(wantedFund)) : funds[0]
  if (!church || (wantedFund && !fund)) return churchPage(church, { title: 'There is no such fund' }, 404)
  const name = visitor(ask)?.attributes['first_name']
  const body = `<p>${name ? `Signed in as ${escapeHtml(name)}` : 'Not signed in'}</p>
<p>Fund: ${escapeHtml(fund?.attributes['name'] ?? 'none')}</p>
<p>Amount: ${escapeHtml(amount ?? 'none')}</p>
<form method="post" action="/giving"><button>Give</button></form>
${waysOn}`
  return churchPage(church, { title, body, saysWhenReady: fund?.id !== fundIds.roof })
}

export const givingPages = {
  routes: (on) => {
    const host = { host: 'church' } as const
    const form = (ask: Ask) => givingPage(ask, 'Give', ask.params['fund'], ask.url.searchParams.get('default_amount'))
    const completion = (ask: Ask) => {
      const sent = (name: string) => ask.url.searchParams.get(`designations[][${name}]`)
      return givingPage(ask, 'Complete your donation', sent('fund_id'), sent('amount'))
    }
    const bank = { title: 'Your bank', body: '<a href="kirkway://payments/oauth-noredirect">Back to the app</a>' }
    on.get('/giving', form, host)
    on.get('/giving/to/:fund', form, host)
    // It doesn't lead on to a page of its own: a reload gives once more.
    on.post('/giving', (ask) => churchPage(hostedChurch(ask), { title: 'Thank you!' }), host)
    on.get('/giving/complete_donation', completion, host)
    on.get('/giving/bank_sign_in', (ask) => churchPage(hostedChurch(ask), bank), host)
  },
} satisfies Area
