import { useContext, useEffect, useEffectEvent, useState } from 'react'
import { navigationRef } from '@/core-services/app-state/visit_port'
import type { Resource } from '@/core-services/requests/json_api'
import { Uri } from '@/core-services/requests/uri'
import { GlobalsContext } from '@/core-services/session/globals_context'
import { LoginManager } from '@/core-services/session/login_manager'
import { useGuestAuthentication } from '@/features/sign-in/authentication/use_guest_authentication'
import { useLoginAuthentication } from '@/features/sign-in/authentication/use_login_authentication'
import { offerToTests } from '@/platform/testing/test_object'

/** What the stand-in service tells of a session that its scenario begins with. */
interface PlannedSession {
  organization: Resource
  campus: Resource
  /** These two are absent for a guest. */
  person?: Resource
  contact?: Resource
}

interface Task {
  guestAt?: string
  end: (outcome: Promise<void>) => void
}

const askService = async (operation: string) => (await fetch(Uri.api(`/control/${operation}`))).json()

/** Lets journeys, and whoever only wants to look at the app, in without the way through the sign-in screens. */
export function SessionsForTests() {
  const { setGlobal } = useContext(GlobalsContext)
  const [task, setTask] = useState<Task>()

  const begin = useEffectEvent(async ({ organization, campus, person, contact }: PlannedSession) => {
    await LoginManager.logoutCurrentPerson()
    if (!person || !contact) return new Promise<void>((end) => setTask({ guestAt: campus.id, end }))
    setGlobal('auth', 'selectedOrg', organization)
    setGlobal('auth', 'selectedCampus', campus)
    setGlobal('auth', 'selectedPerson', person)
    setGlobal('auth', 'verifiedContact', { type: 'email_address', data: contact })
    return new Promise<void>((end) => setTask({ end }))
  })

  useEffect(() => {
    const signIn = async () => {
      const sessions: PlannedSession[] = await askService('sessions')
      // The first one named is to be the current one.
      for (const session of sessions.reverse()) await begin(session)
      return sessions.length > 0
    }
    offerToTests({
      signIn,
      enterAsGuest: (campusId) => new Promise((end) => setTask({ guestAt: campusId, end })),
      logOut: () => LoginManager.logoutCurrentPerson(),
      currentScreen: () => navigationRef.current?.getCurrentRoute()?.name,
      openScreen: (name, params) => navigationRef.current?.navigate(name, params),
    })

    // Only a browser has an address.
    if (!globalThis.location) return
    const address = new URL(globalThis.location.href)
    if (!address.searchParams.has('sign-in')) return
    address.searchParams.delete('sign-in')
    globalThis.history.replaceState(null, '', address)
    signIn()
  }, [])

  if (!task) return null
  const end = (outcome: Promise<void>) => {
    setTask(undefined)
    task.end(outcome)
  }
  return task.guestAt ? <GuestSession campusId={task.guestAt} onBegin={end} /> : <PersonSession onBegin={end} />
}

interface SessionProps {
  onBegin: (outcome: Promise<void>) => void
}

function PersonSession({ onBegin }: SessionProps) {
  const logIn = useLoginAuthentication()
  const begin = useEffectEvent(() => onBegin(logIn()))
  useEffect(() => begin(), [])
  return null
}

function GuestSession({ campusId, onBegin }: SessionProps & { campusId: string }) {
  const enter = useGuestAuthentication({ campus_id: campusId })
  const begin = useEffectEvent(() => onBegin(enter()))
  useEffect(() => begin(), [])
  return null
}
