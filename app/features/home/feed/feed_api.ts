import { createFailureAlerts } from '@/core-services/monitoring/failure_alerts'
import { track } from '@/core-services/monitoring/product_analytics'
import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import { useWrite, type Write } from '@/core-services/query-cache/writes'
import { isMap } from '@/core-services/requests/json_api'
import { UnreadableAnswerError } from '@/core-services/requests/read_answer'
import { Request } from '@/core-services/signed-requests/request'
import { operatingSystem } from '@/platform/device/operating_system'
import { subscribeICS } from '@/ui-foundation/subscribe_ics'
import { type Feed, feedOf } from './feed_records'

const prepareLoadingErrorAlert = createFailureAlerts('There was a problem loading your information. Please try again.')

export async function readFeed(): Promise<Feed> {
  const headers = { 'X-CVN-API-Version': '2018-08-01' }
  const { data } = await Request.get('/publishing/v2/me/my_kirkway', { headers })
  if (!isMap(data?.attributes)) throw new UnreadableAnswerError()
  return feedOf(data.attributes)
}

/** When it fails, the person has been told. */
export async function refreshMyKirkway(): Promise<Feed> {
  const loadingErrorAlert = prepareLoadingErrorAlert()
  try {
    return await readFeed()
  } catch (error) {
    loadingErrorAlert({ error })
    throw error
  }
}

const enableIcalFeed = () =>
  Request.patch('/publishing/v2/me/my_kirkway_feed', { data: { attributes: { ical_enabled: true } } })

/** Gives the link by which a calendar follows the person's schedule. */
const subscription: Write<void, string> = {
  name: 'subscribe to the schedule',
  async send() {
    const links = (await enableIcalFeed())?.data?.attributes?.subscription_links
    const link = operatingSystem === 'android' ? links?.google : links?.ical_url
    if (!link || typeof link !== 'string') throw new UnreadableAnswerError()
    return link
  },
  ifLost: 'sendAgain',
  failure(error) {
    const message = 'Error subscribing to your schedule. Please try again.'
    uILogAlert({ type: 'error', error, title: 'Oops', message, buttons: [{ text: 'OK' }] })
    return undefined
  },
}

/** Puts the person's schedule into the phone's calendar. */
export const useSubscription = () =>
  useWrite(subscription, (link) => {
    subscribeICS(link)
    track('Me | My Schedule | Feed', 'Subscribe')
  })
