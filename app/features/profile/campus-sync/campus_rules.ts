export const AutomaticCampusUpdateRule = {
  NEVER_UPDATE: 'never_update',
  UPDATE_IF_BLANK_OR_APPROVED: 'update_if_blank_or_approved',
  ALWAYS_UPDATE: 'always_update',
}

export interface CampusPair {
  loginCampusId?: string | undefined
  loginCampusName?: string | undefined
  profileCampusId?: string | undefined
  profileCampusName?: string | undefined
}

interface Decision {
  step: 'leave' | 'update' | 'ask'
  /** For the log. */
  reason?: string
}

export function decideCampusUpdate(rule: string, { loginCampusId, profileCampusId }: CampusPair): Decision {
  if (!loginCampusId || loginCampusId === profileCampusId) return { step: 'leave' }
  switch (rule) {
    case AutomaticCampusUpdateRule.NEVER_UPDATE:
      return { step: 'leave', reason: 'Campus update skipped due to automatic campus update setting' }
    case AutomaticCampusUpdateRule.ALWAYS_UPDATE:
      return { step: 'update', reason: 'Campus auto-updating to match login campus' }
    case AutomaticCampusUpdateRule.UPDATE_IF_BLANK_OR_APPROVED:
      return profileCampusId
        ? { step: 'ask', reason: 'Prompting user to confirm campus update' }
        : { step: 'update', reason: 'Campus auto-updating due to blank profile campus' }
    default:
      return { step: 'leave', reason: 'Campus update skipped due to invalid campus update setting' }
  }
}
