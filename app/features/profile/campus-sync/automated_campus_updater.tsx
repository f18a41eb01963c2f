import { useEffect, useRef } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { useChurchSettings } from '../data/church_settings'
import { runCampusCheck } from './campus_check'
import { useCampusCheckFlag } from './check_flag'

/** Runs the check at most once, as soon as the church's rule is known. */
export function AutomatedCampusUpdater() {
  const [hasCheckedValue, setHasCheckedValue] = useCampusCheckFlag()
  const rule = useChurchSettings().automatic_campus_update_rule
  const isMultiCampus = useCurrentOrganization().attributes?.['multi_campus'] === true
  const hasRunCheck = useRef(false)

  useEffect(() => {
    if (hasRunCheck.current || hasCheckedValue === 'true' || !isMultiCampus) return
    LogManager.info('profile', 'Campus update check starting', { hasCheckedValue })
    if (!rule) return
    hasRunCheck.current = true
    const settle = () => setHasCheckedValue('true')
    runCampusCheck(rule, settle).then(
      () => LogManager.info('profile', 'Campus update check completed'),
      (error) => {
        LogManager.error(error, { message: 'Error performing automatic campus update' })
        settle()
      },
    )
  }, [hasCheckedValue, setHasCheckedValue, isMultiCampus, rule])
  return null
}
