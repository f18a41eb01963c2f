import { useCallback, useEffect, useState } from 'react'

/** Read once for each visit and never from a cache, so that nothing shows which has been hidden since. */
export function useFreshRead<Data>(read: (id: string) => Promise<Data>, id = '') {
  const [outcome, setOutcome] = useState<{ data?: Data; failure?: unknown }>({})

  const load = useCallback(() => {
    setOutcome({})
    read(id).then(
      (data) => setOutcome({ data }),
      (failure) => setOutcome({ failure }),
    )
  }, [read, id])
  useEffect(load, [load])

  return { ...outcome, retry: load }
}
