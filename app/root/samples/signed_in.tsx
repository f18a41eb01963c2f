import { Spinner, space } from 'brindo'
import { type ReactNode, Suspense, useEffect } from 'react'
import { VexoProvider } from '@/core-services/live/vexo_context'
import { CacheProvider } from '@/core-services/query-cache/cache_provider'
import { Uri } from '@/core-services/requests/uri'
import { GlobalsContextProvider } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { SessionContextProvider, useCurrentOrganization } from '@/core-services/session/session_context'

/** The session's providers around a sample, which shows once somebody is signed in as the service's scenario says. */
export function SignedIn({ children }: { children: ReactNode }) {
  return (
    <CacheProvider>
      <GlobalsContextProvider>
        <Suspense>
          <SessionContextProvider>
            <VexoProvider>
              <Gate>{children}</Gate>
            </VexoProvider>
          </SessionContextProvider>
        </Suspense>
      </GlobalsContextProvider>
    </CacheProvider>
  )
}

function Gate({ children }: { children: ReactNode }) {
  const { id } = useCurrentOrganization()
  useEffect(() => {
    if (!id) enterChurch()
  }, [id])
  return id ? children : <Spinner style={{ margin: space(4) }} />
}

const askService = async (operation: string) => (await fetch(Uri.api(`/control/${operation}`))).json()

async function enterChurch() {
  const [session = await askService('signIn?person=1001')] = await askService('sessions')
  const { token: key, organization: org, campus, person = null } = session
  await LoginManager.setSession({ key, org, campus, person })
}
