import { uILogAlert } from '@/core-services/monitoring/ui_log_alert'
import type { Write } from '@/core-services/query-cache/writes'
import type { Resource } from '@/core-services/requests/json_api'
import { groupsRequestPost } from '@/features/group-discovery'
import { Alert } from '@/platform/windows/alert'
import { offerActions } from '@/ui-foundation/offer_actions'

const subscribe = {
  callToAction: 'Subscribe to daily email digest',
  confirm: 'Subscribe',
  question: 'A daily email digest summarizing all group chat messages.',
  successTitle: 'Subscribed!',
  success: "You'll get a daily digest email at 6am when there are new messages.",
  failure: "We couldn't subscribe you to the daily digest email. Please try again later.",
}

const unsubscribe: typeof subscribe = {
  callToAction: 'Unsubscribe from daily email digest',
  confirm: 'Unsubscribe',
  question: "Unsubscribe to no longer receive this group's daily digest email.",
  successTitle: 'Unsubscribed!',
  success: 'You will no longer receive the daily digest email for this group.',
  failure: "We couldn't unsubscribe you from the daily digest email for this group. Please try again later.",
}

/** Whether the person gets the group's daily mail, as the records included with the group say. */
export class DigestSubscription {
  readonly active: boolean | undefined
  private readonly token: string | undefined

  constructor({ included }: { included: Resource[] }) {
    const attributes = included.find(({ type }) => type === 'GroupDigestSubscription')?.attributes
    this.active = attributes?.['active']
    this.token = attributes?.[this.active ? 'unsubscribe_token' : 'subscribe_token']
  }

  get present(): boolean {
    return this.active !== undefined
  }

  get callToAction(): string {
    return this.texts.callToAction
  }

  private get texts() {
    return this.active ? unsubscribe : subscribe
  }

  get change(): Omit<Write<void>, 'name'> {
    const data = { type: 'OrganizationGroupDigestSubscription', attributes: { token: this.token } }
    return {
      send: async () => {
        await groupsRequestPost('/groups/v2/group_digest_subscription', { data })
        Alert.alert(this.texts.successTitle, this.texts.success)
      },
      ifLost: 'sendAgain',
      failure: (error) => {
        uILogAlert({ type: 'error', error, title: 'Oh no!', message: this.texts.failure })
        return undefined
      },
    }
  }
}

export function confirmToggleSubscription({
  subscribing,
  onConfirm,
}: {
  subscribing: boolean
  onConfirm: () => unknown
}) {
  const { confirm, question } = subscribing ? subscribe : unsubscribe
  offerActions(
    [{ label: confirm, action: onConfirm, destructive: !subscribing }],
    'Daily digest email subscription',
    question,
  )
}
