export { resetDonations } from './donations_state'
export { ConditionallyPreloadGivingWebview } from './web/conditionally_preload_giving_webview'

export const loadGivingGuard = async () => (await import('./giving_configured_guard')).GivingConfiguredGuard

const entry = async () => (await import('./giving_index_wrapper')).GivingIndexWrapper

export const screens = {
  Giving: entry,
  GivingTo: entry,
  GuestGivingDetail: async () => (await import('./web/guest_giving_detail')).GuestGivingDetail,
  DonationSetup: async () => (await import('./form/donation_setup')).DonationSetup,
}
