import { useEffect, useState } from 'react'

/** One abort controller for the life of a component: what is asked with its signal ends when the component goes. */
export function useAbortController(): AbortController {
  const [controller] = useState(() => new AbortController())
  useEffect(() => () => controller.abort(), [controller])
  return controller
}
