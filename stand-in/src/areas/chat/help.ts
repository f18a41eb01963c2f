// The chat's switches, its help articles and bug reports.
import { Refusal } from '../../frame/answers.ts'
import type { Routes } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import type { World } from '../../frame/world.ts'

/**
 * Setting and reading share this type and id, so both mean the same one record.
 */
const threads = { type: 'ChatFeature', id: 'threaded-replies' }

/**
 * Used by the controls to turn the switch on or off, and by the features route below for its first
 * value.
 */
export const setThreadedReplies = ({ store }: Pick<World, 'store'>, enabled: boolean) =>
  store.add({ ...threads, attributes: { name: 'ROLLOUT_MOBILE_threaded_replies_v1', enabled } })

/**
 * The ids follow the position, "1" to "4", so an article put in between shifts the ids after it.
 * Spaces in a title become "%20" in the link.
 */
const articles = [
  { title: 'Start a conversation', product: 'kirkway', type: ['chat'] },
  { title: 'Mute a conversation', product: 'kirkway', type: ['chat', 'notifications'] },
  { title: 'Choose your notifications', product: 'kirkway', type: ['notifications'] },
  { title: 'Chat with your team', product: 'services', type: ['chat'] },
].map((article, index) => ({
  type: 'HelpUrl',
  id: String(index + 1),
  attributes: { ...article, link: `/uploads/documents/${encodeURIComponent(article.title)}.pdf` },
  relationships: {},
}))

/**
 * Checks that there is a description and keeps nothing of the report.
 */
function reportBug(ask: Ask): undefined {
  if (!ask.input.attributes['description']) throw new Refusal(422, "can't be blank", 'description')
}

export function helpRoutes(on: Routes): void {
  const forPeople = { token: 'person' } as const
  // If nobody has set the switch, the first request stores it as on. A switch that was turned off
  // is still a record, so it is found and stays off.
  on.get(
    '/chat/v2/me/features',
    (ask) => ask.list([ask.store.find(threads.type, threads.id) ?? setThreadedReplies(ask, true)]),
    forPeople,
  )
  on.get('/chat/v2/help_urls', (ask) => ask.list(articles), forPeople)
  on.post('/chat/v2/me/report_bug', reportBug, forPeople)
}
