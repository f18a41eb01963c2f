export { DonationsManager } from './donations_manager'
export { EditRecurringDonation } from './editor/edit_recurring_donation'
export { PaymentList } from './payment-list/payment_list'
export { PaymentMethodIcon, PaymentOptionIcon } from './payment-list/payment_method_icons'
export { SecurityNote, useNoScreenshots } from './payment-list/secret_numbers'
export { inGroupsOfFour, TestModeBox, TestText, TestValue } from './payment-list/test_mode_box'
export { PickerSheet } from './pickers/picker_sheet'
export { useStripeFor } from './provider/initialize_stripe'
export { typedMethodAddition } from './provider/stripe_helpers'
export type { DonationIncludes, InKindDonationHistoryInfo, MonetaryDonationHistoryInfo } from './rules/history_texts'
export {
  checkPaymentMethodIsDeletable,
  type Deletability,
  NotDeletableError,
  USED_BY_RECURRING_DONATION,
} from './service/deletability'
export { incompleteAlert } from './service/giving_alerts'
export { VERIFICATION_METHODS } from './service/giving_constants'
export type {
  Donation,
  Donor,
  Fund,
  InKindDonation,
  PayingOrg,
  PaymentMethod,
  PaymentOption,
  PaymentSource,
  Pledge,
  PledgeCampaign,
  RecurringDonation,
} from './service/giving_records'
export type { VerificationProof } from './service/giving_writes'
export {
  changeMyGivingPreferences,
  reloadDonor,
  useDonationRecord,
  useDonor,
  useHasInKindDonations,
  useHasPledges,
  useInKindDonationHistory,
  useInKindDonationRecord,
  useMonetaryDonationHistory,
  usePledges,
  useRecurringDonations,
} from './service/history_hooks'
export { checkPaymentMethodIsVerified, deletePaymentMethod, verifyPaymentMethod } from './service/method_store'
export {
  useGivingIsActive,
  useGivingOrg,
  useGivingPerson,
  useMyGivingWebview,
  usePayingOrg,
  usePaymentsOrg,
  useSharedPaymentsEnabled,
} from './service/organization_hooks'
export {
  clearPaymentMethods,
  reloadPaymentMethods,
  usePaymentMethod,
  usePaymentMethods,
} from './service/payment_method_hooks'
export { givingLinkRule, isPaymentMethodsLink, openGivingWindow, openPaymentMethods } from './web/giving_links'
export { useWhenPageIsReady } from './web/use_when_page_is_ready'
