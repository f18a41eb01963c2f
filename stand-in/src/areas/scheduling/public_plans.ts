// Orders of service that everybody may read, guests too.
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { churchTime, churchZone } from '../../frame/church_time.ts'
import { type Attributes, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { wallClock } from '../../frame/wall_time.ts'
import type { World } from '../../frame/world.ts'
import { planIds } from '../../samples/cast.ts'
import { byAttribute } from './schedule_records.ts'

/**
 * Publishes plans as separate records and finds the one nearest to today for a service type. A
 * public plan takes over the id, church and relationships of its plan, while title and date are
 * read once, when it is added. Visitors reach it by that id, or by asking for the last one before
 * or the first one from the church's today. Neither handler looks at who is asking.
 */
export const publicItem = (title: string, given: Attributes = {}) => ({
  type: 'PlanItem',
  title,
  time: null,
  description: '',
  attachments: [],
  ...given,
})

/** `times` are those of the church's clock on the plan's day. */
export function addPublicPlan(world: World, plan: StoredRecord, given: Attributes & { times?: string[] } = {}) {
  // `times` is taken out here because the rest is spread over the finished attributes, where the
  // bare clock times would replace the full ones.
  const { times = ['09:00'], ...attributes } = given
  const { title, sort_date } = plan.attributes
  // The day is formatted in UTC below, so the UTC fields of this date must hold the church's local
  // time. Otherwise a late evening service could land on the next day. With a local day of
  // 2030-03-10, '09:00' becomes '2030/03/10 09:00:00'.
  const day = new Date(wallClock(Date.parse(String(sort_date)), churchZone(world, plan.church ?? '')))
  return world.store.add({
    type: 'PublicPlan',
    id: plan.id,
    church: plan.church,
    attributes: {
      title,
      sort_date,
      plan_name: null,
      service_type_name: world.store.related(plan, 'service_type')[0]?.attributes['name'],
      dates: day.toLocaleDateString('en-US', { timeZone: 'UTC', dateStyle: 'long' }),
      times: times.map((time) => `${day.toISOString().slice(0, 10).replaceAll('-', '/')} ${time}:00`),
      series_art: null,
      public_items: [],
      ...attributes,
    },
    relationships: plan.relationships,
  })
}

/** The last one before today, or the first one from today on. */
function nearestPlan(ask: Ask) {
  const asked = ask.url.searchParams
  // Midnight, not the present moment: a plan from earlier today still counts as coming. It is
  // compared with `sort_date` as text, so both must be written in the same format.
  const today = churchTime(ask.world, ask.church.id, 0, '00:00')
  // The ascending order is what makes `findLast` below return the closest past plan and `find` the
  // closest coming one.
  const plans = ask
    .all('PublicPlan')
    .filter(({ relationships }) => refersTo(relationships['service_type'], asked.get('service_type_id') ?? ''))
    .sort(byAttribute('sort_date'))
  const isPast = ({ attributes }: StoredRecord) => String(attributes['sort_date']) < today
  // When both directions are asked for, `before` wins, and `after` is tried only if there is no
  // past plan. With neither set to 'true', `found` stays false and the answer is 404.
  const before = asked.get('before') === 'true' && plans.findLast(isPast)
  const found = before || (asked.get('after') === 'true' && plans.find((plan) => !isPast(plan)))
  if (!found) throw new Refusal(404, 'There is no such public plan')
  return ask.show(found)
}

const orderOfService = [
  publicItem('Gathering', { type: 'PlanHeader' }),
  publicItem('Welcome', { time: 45 }),
  publicItem('Morning Has Broken', {
    time: 330,
    description: '<p>Verses 1 to 3. Please <strong>stand</strong> if you can.</p>',
    attachments: [{ id: '1', type: 'Lyrics', redirect_link: '/uploads/documents/lyrics.pdf' }],
  }),
  publicItem('The Word', { type: 'PlanHeader' }),
  publicItem('Sermon: what we take with us, and what we had better leave at home', { time: 1500 }),
  publicItem('Coffee in the foyer'),
]

export const publicPlans: Area = {
  routes: (on) => {
    on.get('/services/v2/public_plans', nearestPlan)
    on.get('/services/v2/public_plans/:id', (ask) => ask.show(ask.find('PublicPlan')))
  },
  samples: (world) => {
    // Reads stored plans, so the samples that add them have to run before this.
    addPublicPlan(world, world.store.get('Plan', planIds.morning), {
      plan_name: 'On the way, part 3',
      times: ['09:00', '11:00'],
      series_art: '/uploads/scenes/road.jpg',
      public_items: orderOfService,
    })
    addPublicPlan(world, world.store.get('Plan', planIds.evening), { times: ['18:00'], public_items: orderOfService })
  },
}
