const lists = () => import('./payment_methods_lists')

export const screens = {
  PaymentMethodsList: async () => (await lists()).PaymentMethodsList,
  MyPaymentMethodsList: async () => (await lists()).MyPaymentMethodsList,
  PaymentMethodDetail: async () => (await import('./payment_method_detail')).PaymentMethodDetail,
  AddBankAccount: async () => (await import('./bank-account/add_bank_account')).AddBankAccount,
  ManualVerification: async () => (await import('./bank-account/manual_verification')).ManualVerification,
  BankAccountSubmitted: async () => (await import('./bank-account/bank_account_submitted')).BankAccountSubmitted,
}
