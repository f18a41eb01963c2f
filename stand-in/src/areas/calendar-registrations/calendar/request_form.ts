// The page on which people ask for a room: two steps, so that there is one to go back to.
import { churchPage } from '../../../church-site/page.ts'
import type { Answer } from '../../../frame/answers.ts'
import type { Ask } from '../../../frame/ask.ts'
import { escapeHtml } from '../../../frame/html_text.ts'
import { hostedChurch } from '../../published-pages/church_pages.ts'

const firstStep = `<form><label>What is it for? <input name="occasion" required></label><button>Next</button></form>`

const secondStep = (occasion: string) => `<p>A room for “${escapeHtml(occasion)}”.</p>
<form method="post"><label>How many will come? <input name="people" type="number"></label><button>Send</button></form>`

export function requestForm(ask: Ask): Answer {
  const occasion = ask.url.searchParams.get('occasion')
  return churchPage(hostedChurch(ask), { title: 'Ask for a room', body: occasion ? secondStep(occasion) : firstStep })
}

export const sentRequest = (ask: Ask): Answer =>
  churchPage(hostedChurch(ask), { title: 'Thank you', body: '<p>The office will write to you.</p>' })
