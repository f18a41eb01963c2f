// What a church has written to one person.
import { jsonApi, Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { refersTo, type StoredRecord } from '../../frame/record_store.ts'
import type { World } from '../../frame/world.ts'
import { cast } from '../../samples/cast.ts'

/**
 * Keeps what a church writes to a person and shows it to that person alone. Both routes pass
 * through the same ownership check before they answer. The ordinary view has `html` marked as
 * secret, and the body travels through the `view_html` route, which builds its answer by hand. The
 * sample message carries links with the app's own scheme.
 */
interface NewChurchMessage {
  id?: string
  person?: string
  subject?: string
  from_name?: string
  html?: string
}

/**
 * The church is read from the person's record, so a message and its receiver belong to the same
 * church. `given` is spread last and replaces the defaults key by key.
 */
export const addChurchMessage = ({ store }: World, { id, person = cast.ann, ...given }: NewChurchMessage) =>
  store.add({
    type: 'ChurchMessage',
    id,
    church: store.get('Person', person).church,
    attributes: { subject: 'Hello', from_name: 'Ruth Okafor', html: '<p>Hello!</p>', ...given },
    relationships: { person: { type: 'Person', id: person } },
  })

function ownMessage(ask: Ask): StoredRecord {
  const { id } = ask.person
  const message = ask.find('ChurchMessage')
  // Both routes rely on this comparison with the asking person; without it, knowing an id would be
  // enough to read a message.
  if (!refersTo(message.relationships['person'], id)) throw new Refusal(404, 'This is not your message')
  return message
}

/**
 * The ampersand is written as `&amp;` because the link ends up in an `href` of the HTML below,
 * where the parser turns it back into a plain one.
 */
const answerLink = (action: string) =>
  `kirkway://services/scheduling_request/${action}/abc?plan_id=5&amp;schedule_id=41`

/**
 * Put together while the module loads, so `answerLink` has to be defined above it.
 */
const request = `<p>Hi Ann,</p>
<p style="color: red">we would love to have you on the <strong>drums</strong>. <small>Please answer by Friday.</small></p>
<div class="content-table"><table>
  <tr><td><strong>Team</strong></td><td>Worship</td></tr>
  <tr><td><strong>Position</strong></td><td>Drums</td></tr>
</table></div>
<p>
  <a class="button" href="${answerLink('accept')}"><strong>Accept</strong> request</a>
  <a class="button dissenting-button" href="${answerLink('decline')}">Decline</a>
</p>
<p>Away that day? <a href="kirkway://services/blockouts/new">Add a blockout</a> and we won't ask.</p>
<div class="small footer"><p>You get this mail because you serve at Grace Church.</p></div>`

export const messages = {
  types: { ChurchMessage: { called: 'Message', secret: ['html'] } },
  routes: (on) => {
    on.get('/people/v2/me/messages/:id', (ask) => ask.show(ownMessage(ask)))
    on.post('/people/v2/me/messages/:id/view_html', (ask) => {
      const { id, attributes } = ownMessage(ask)
      return jsonApi({ data: { type: 'MessageHtml', id, attributes: { html: attributes['html'] } } })
    })
  },
  samples: (world) => addChurchMessage(world, { id: '91', subject: 'Can you play on Sunday?', html: request }),
  controls: (world) => ({ addChurchMessage: (given: NewChurchMessage) => addChurchMessage(world, given) }),
} satisfies Area
