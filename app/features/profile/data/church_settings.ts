import { useRead } from '@/core-services/query-cache/reads'
import type { Resource } from '@/core-services/requests/json_api'

/** "hidden", "view", "add_if_blank"; any other value, and none, leaves a field open. */
export type FieldRule = string | undefined

export type BuiltInFieldRules = Partial<
  Record<'birthdate' | 'campus' | 'grade' | 'membership_type' | 'profile_photo', string>
>

interface ChurchSettings {
  built_in_field_rules?: BuiltInFieldRules | null
  automatic_campus_update_rule?: string | null
}

const defaultRules: BuiltInFieldRules = {
  birthdate: 'view',
  campus: 'hidden',
  grade: 'view',
  membership_type: 'hidden',
  profile_photo: 'view',
}

/** Holds its reader up. Settings that can't be read say nothing. */
export function useChurchSettings(): ChurchSettings {
  const path = '/accounts/v2/kirkway_settings'
  const { data } = useRead<Resource<ChurchSettings> | Resource<ChurchSettings>[]>(path, { failed: [] })
  return (Array.isArray(data) ? data[0] : data)?.attributes ?? {}
}

export const useBuiltInFieldRules = (): BuiltInFieldRules => useChurchSettings().built_in_field_rules ?? defaultRules

export const isLocked = (rule: FieldRule, hadValue: boolean) => rule === 'view' || (rule === 'add_if_blank' && hadValue)

/** Of campus and membership type; the other fields always show. */
export const isShown = (rule: FieldRule) => !!rule && rule !== 'hidden'
