export { refreshHouseholdData, useHouseholdData } from './households/household_api'
export type { Household, HouseholdData, HouseholdPerson } from './households/household_data'
