export { AppInfo } from './app_info'
export { EditProfile } from './editor/lazy_edit_profile'
export { useHouseholdData } from './households/household_api'
export type { Household, HouseholdData } from './households/household_data'
