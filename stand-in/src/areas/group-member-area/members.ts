// Leaders write to their members, and members leave.

import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refersTo } from '../../frame/record_store.ts'
import { ledGroup, membershipsOf } from '../group-discovery/index.ts'
import { ownMembership, personOf, removeMembership } from '../group-discovery/members.ts'
import { mailTo } from '../people/index.ts'
import { groupPath } from './event_view.ts'

/**
 * Both refusals come before the first mail goes out, so a refused request has written to nobody.
 */
function email(ask: Ask): undefined {
  const members = membershipsOf(ask, ledGroup(ask)).map((membership) => personOf(ask, membership))
  const { attributes, relationships } = ask.input
  const chosen = relationships['people']
  // The choice narrows the group's members and cannot widen it: an id of somebody outside the
  // group is dropped silently. Without a `people` relationship every member is a recipient.
  const recipients = members.filter(({ id }) => !chosen || refersTo(chosen, id))
  if (!attributes['subject'] || !attributes['body']) throw new Refusal(422, 'A mail needs a subject and a body')
  // Counted after the choice is applied, so a larger group can still be written to in parts.
  // Exactly 500 passes.
  if (recipients.length > 500) throw new Refusal(422, 'A mail can have no more than 500 recipients')
  for (const person of recipients) mailTo(ask.world, person, `${attributes['subject']}: ${attributes['body']}`)
}

export const groupMailAndLeaving: Area = {
  routes: (on) => {
    on.post(`${groupPath}/email`, email)
    // `void` drops whatever removeMembership returns, so the handler answers with undefined.
    on.delete(`${groupPath}/my_membership`, (ask) => void removeMembership(ask.world, ownMembership(ask)))
  },
}
