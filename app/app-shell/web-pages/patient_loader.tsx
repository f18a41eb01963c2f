import { useEffect, useState } from 'react'
import { TryAgain } from '@/ui-foundation/errors/try_again'
import { LoaderView } from './loader_view'

const PATIENCE = 30_000

/** An iPhone doesn't tell when a connection breaks in the middle of a page. */
export function PatientLoader({ onRetry }: { onRetry: () => void }) {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    if (isLate) return undefined
    const timer = setTimeout(() => setIsLate(true), PATIENCE)
    return () => clearTimeout(timer)
  }, [isLate])
  const retry = () => {
    setIsLate(false)
    onRetry()
  }
  return isLate ? <TryAgain onRetry={retry} /> : <LoaderView />
}
