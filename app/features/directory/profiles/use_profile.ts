import { useCallback, useEffect, useState } from 'react'
import type { Document, Resource } from '@/core-services/requests/json_api'
import { loadOptInSource, type OptInSource } from '../directory_helper'

export interface Profile<Data> {
  document: Document<Data>
  canEdit: boolean
  /** Of whoever is signed in: "Edit" always opens their own sheet. */
  optIn: OptInSource
}

type Reader<Data> = (id: string) => Promise<Document<Data>>

async function loadProfile<Data>(read: Reader<Data>, id: string): Promise<Profile<Data>> {
  const [optIn, document] = await Promise.all([loadOptInSource(), read(id)])
  return { document, optIn, canEdit: document.meta?.['can_edit'] === true }
}

/** Read once for each visit and never from a cache, so that nothing shows which has been hidden since. */
export function useProfile<Data extends Resource>(read: Reader<Data>, id: string) {
  const [outcome, setOutcome] = useState<{ profile?: Profile<Data>; failure?: unknown }>({})

  const load = useCallback(() => {
    setOutcome({})
    loadProfile(read, id).then(
      (profile) => setOutcome({ profile }),
      (failure) => setOutcome({ failure }),
    )
  }, [read, id])
  useEffect(load, [load])

  return { ...outcome, retry: load }
}
