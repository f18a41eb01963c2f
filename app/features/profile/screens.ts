const profile = async () => (await import('./profile_index')).ProfileIndex

/** The screens by route name: the functions that load them. */
export const screens = {
  Profile: profile,
  ProfileEdit: profile,
  ProfileContactAndInfo: profile,
  ProfileEditMe: profile,
  ProfileAndHousehold: profile,
  DirectoryEdit: profile,
  ProfileHouseholds: async () => (await import('./households/profile_households')).ProfileHouseholds,
  HouseholdNotAvailable: async () => (await import('./households/household_not_available')).HouseholdNotAvailable,
  HouseholdDetail: async () => (await import('./households/household_detail')).HouseholdDetail,
  SelectTheme: async () => (await import('./settings/select_theme')).SelectTheme,
  AvailableBrowserList: async () => (await import('./settings/available_browser_list')).AvailableBrowserList,
  DeleteUserAccount: async () => (await import('./delete_user_account')).DeleteUserAccount,
  AccessTokenDetails: async () => (await import('./token-testing/access_token_details')).AccessTokenDetails,
  AccessTokenAuthV2: async () => (await import('./token-testing/access_token_auth_v2')).AccessTokenAuthV2,
}
