// Funds, new gifts and recurring ones.
import { readPaymentId } from 'service-contract'
import { Refusal } from '../../frame/answers.ts'
import type { Area } from '../../frame/area.ts'
import type { Ask } from '../../frame/ask.ts'
import { type Attributes, type Reference, refer, refersTo, type StoredRecord } from '../../frame/record_store.ts'
import { addBigGiver, addSampleGiving } from '../../samples/sample_giving.ts'
import { ann } from '../../samples/sample_people.ts'
import { answerWith, findOwn, methodAttributes, paymentAttributes, picked } from '../payment-methods/index.ts'
import {
  addDesignations,
  addDonation,
  addPaymentMethod,
  addRecurringDonation,
  givingFlags,
  givingSettings,
  type Share,
} from './records.ts'
import { checkedSchedule, humanizedSchedule, type Schedule, scheduleTables, startDates } from './schedules.ts'

const settingsOf = (ask: Ask) => givingSettings(ask, ask.church.id).attributes

interface SentDesignation {
  id?: string
  attributes?: { amount?: unknown }
  relationships?: { fund?: { data?: Reference } }
}

function sharesOf(ask: Ask): Share[] {
  const sent = (ask.json['included'] ?? []) as SentDesignation[]
  if (sent.length === 0) throw new Refusal(422, "can't be blank", 'designations')
  return sent.map(({ id, attributes, relationships }) => {
    const amount = String(attributes?.amount)
    if (!/^\d+(\.\d{0,2})?$/.test(amount)) throw new Refusal(422, 'must be dollars and cents', 'amount')
    if (Number(amount) < 0.5) throw new Refusal(422, 'must be at least $0.50', 'amount')
    const fund = ask.store.find('Fund', relationships?.fund?.data?.id ?? '')
    if (fund?.church !== ask.church.id) throw new Refusal(422, 'is not known', 'fund')
    return { id, fund, cents: Math.round(Number(amount) * 100) }
  })
}

function savedMethodOf(ask: Ask): StoredRecord {
  const { id = '' } = (ask.input.relationships['payment_method'] ?? {}) as Partial<Reference>
  const method = ask.store.find('PaymentMethod', id)
  if (!refersTo(method?.relationships['person'], ask.person.id))
    throw new Refusal(422, 'is not known', 'payment_method')
  return method as StoredRecord
}

/** What a wallet's token stands for. */
function walletOf(ask: Ask): Attributes | undefined {
  const means = readPaymentId(ask.input.attributes['stripe_token'])
  return means ? methodAttributes(means) : undefined
}

function createDonation(ask: Ask) {
  const shares = sharesOf(ask)
  const wallet = walletOf(ask)
  const method = wallet ? { attributes: wallet } : savedMethodOf(ask)
  const settings = settingsOf(ask)
  const fate = settings['next_gift'] ?? (method.attributes['method_type'] === 'bank_account' ? 'delayed' : 'receipt')
  settings['next_gift'] = null
  const { id } = addDonation(ask.world, ask.person, {
    shares,
    method,
    fee_covered: ask.input.attributes['fee_covered'],
    fate,
    checks: 0,
    ...(fate !== 'receipt' && { received_at: null }),
  })
  return answerWith(fate === 'receipt' ? 'DonationReceipt' : 'Donation', id, { delayed: fate === 'delayed' }, {}, 201)
}

function checkStatus(ask: Ask) {
  const { id, attributes } = findOwn(ask, 'Donation')
  const checks = Number(attributes['checks']) + 1
  const [ending, atCheck = 1] = String(attributes['fate']).split(' at ')
  const payment_status = ending !== 'undecided' && checks >= Number(atCheck) ? ending : null
  attributes['checks'] = checks
  if (payment_status === 'succeeded') attributes['received_at'] ??= ask.now().toISOString()
  if (payment_status === 'failed') attributes['failed_at'] ??= ask.now().toISOString()
  const message = payment_status === 'failed' ? 'The card was declined.' : null
  return answerWith('DonationStatus', id, { payment_status, message })
}

function createRecurringDonation(ask: Ask) {
  const { schedule, next_occurrence, fee_covered } = ask.input.attributes
  const gift = { shares: sharesOf(ask), schedule: checkedSchedule(schedule), next_occurrence, fee_covered }
  if (!next_occurrence) throw new Refusal(422, "can't be blank", 'next_occurrence')
  const wallet = walletOf(ask)
  const method = wallet ? addPaymentMethod(ask.world, ask.person, wallet) : savedMethodOf(ask)
  return ask.show(addRecurringDonation(ask.world, ask.person, { ...gift, method }), { status: 201 })
}

function changeRecurringDonation(ask: Ask) {
  const gift = findOwn(ask, 'RecurringDonation')
  // What isn't sent stays as it is, also the end of a pause.
  const { schedule, next_occurrence, on_hold_indefinitely, release_hold_at } = {
    ...gift.attributes,
    ...ask.input.attributes,
  }
  const attributes = { schedule: checkedSchedule(schedule), next_occurrence, on_hold_indefinitely, release_hold_at }
  const payment_method = refer(savedMethodOf(ask))
  const shares = sharesOf(ask)
  if (shares.some(({ id }) => id && !refersTo(gift.relationships['designations'], id))) {
    throw new Refusal(422, 'belongs to another donation', 'designation')
  }
  const designations = addDesignations(ask.world, 'RecurringDonationDesignation', shares)
  return ask.show(ask.store.change(gift, { attributes, relationships: { payment_method, designations } }))
}

export const giving = {
  types: {
    Fund: {},
    Donation: {
      secret: ['fate', 'checks'],
      filters: { tax_deductible: ({ attributes }) => !!attributes['tax_deductible'] },
    },
    RecurringDonation: {
      attributes: ({ attributes }) => ({
        humanized_schedule: humanizedSchedule(attributes['schedule'] as Schedule),
      }),
    },
  },
  routes: (on) => {
    on.get('/giving/v2', (ask) => {
      const own = ['accepting_donations', 'approved_for_apple_pay', 'allow_fee_coverage', 'giving_email_address']
      const attributes = picked(settingsOf(ask), [...paymentAttributes, ...own])
      return answerWith('Organization', ask.church.id, attributes, picked(settingsOf(ask), Object.keys(givingFlags)))
    })
    on.get('/giving/v2/people/:id', (ask) => {
      if (ask.params['id'] !== ask.person.id) throw new Refusal(404, 'There is no such donor')
      const names = picked(ask.person.attributes, ['first_name', 'last_name'])
      return answerWith('Person', ask.person.id, names, picked(settingsOf(ask), ['stripe_microdeposits_enabled']))
    })
    on.get('/giving/v2/funds', (ask) => {
      const isAskedByName = !!ask.url.searchParams.get('where[slug]')
      return ask.list(
        ask.all('Fund').filter(({ attributes }) => isAskedByName || attributes['visibility'] !== 'hidden'),
      )
    })
    on.get('/giving/v2/stripe_fee_rates', (ask) =>
      answerWith('StripeFeeRates', '1', picked(settingsOf(ask), ['fee_rates'])),
    )
    on.get('/giving/v2/recurring_donation_schedules', () =>
      answerWith('RecurringDonationSchedules', '1', { schedules: scheduleTables }),
    )
    on.post('/giving/v2/recurring_donation_start_dates', (ask) => {
      const occurrences = startDates(ask.world, ask.church.id, checkedSchedule(ask.input.attributes['schedule']))
      return answerWith('RecurringDonationStartDates', '1', { occurrences })
    })
    on.post('/giving/v2/create_donation', createDonation)
    on.get('/giving/v2/donation_statuses/:id', checkStatus)
    on.post('/giving/v2/me/recurring_donations', createRecurringDonation)
    on.get('/giving/v2/me/recurring_donations/:id', (ask) => ask.show(findOwn(ask, 'RecurringDonation')))
    on.patch('/giving/v2/me/recurring_donations/:id', changeRecurringDonation)
    on.delete(
      '/giving/v2/me/recurring_donations/:id',
      (ask) => void ask.store.remove(findOwn(ask, 'RecurringDonation')),
    )
  },
  samples: addSampleGiving,
  scenarios: {
    'big-giver': {
      about: 'Grace Church has 120 funds, and Ann 30 saved payment methods.',
      signedIn: [ann.atGrace],
      adds: addBigGiver,
    },
    'giving-on-the-web': {
      about: 'Ann is at Riverside Church, which gives on its own pages.',
      signedIn: [ann.atRiverside],
    },
    'payments-without-giving': {
      about: 'Ann is at Harbor Chapel, which only keeps payment methods.',
      signedIn: [ann.atHarbor],
    },
  },
} satisfies Area
