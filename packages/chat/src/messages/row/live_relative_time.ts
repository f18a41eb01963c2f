import { useEffect, useState } from 'react'
import { relativeTime } from '../../text/dates'

const MINUTE = 60_000
const HOUR = 60 * MINUTE

/** "5 minutes ago", kept current. From a day on the text stays, and no timer runs. */
export function useLiveRelativeTime(createdAt: string): string {
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const age = Math.abs(now - Date.parse(createdAt))
    if (!(age < 24 * HOUR)) return
    const timer = setTimeout(() => setNow(Date.now()), age < HOUR ? MINUTE : HOUR)
    return () => clearTimeout(timer)
  }, [now, createdAt])
  return relativeTime(createdAt)
}
