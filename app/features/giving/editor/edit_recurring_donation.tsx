import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent } from 'react'
import { readAtEachOpening, useReadBehind } from '@/core-services/query-cache/reads'
import { alertingRead } from '../service/alerting_read'
import { allFunds, useSchedulesBehind } from '../service/form_hooks'
import { fetchRecurringDonation } from '../service/giving_reads'
import { useGivingOrg } from '../service/organization_hooks'
import { givingMethods } from '../service/payment_method_hooks'
import { Editor, type EditorHost } from './editor'
import { Loader } from './editor_layout'

/**
 * Null after a failure. A return to the app may find it gone because it is just being deleted here, and "Update" reads it
 * again anyway.
 */
function useRecurringDonation(id: string) {
  const read = { key: ['recurringDonation', id], function: () => fetchRecurringDonation(id) }
  const settings = { ...readAtEachOpening, refetchOnWindowFocus: false, failed: null }
  return useReadBehind(alertingRead(read, 'your recurring donation'), settings)
}

function LoadingEditor({ id, ...host }: EditorHost & { id: string }) {
  const { data: document, refetch: reload } = useRecurringDonation(id)
  const org = useGivingOrg()
  const schedules = useSchedulesBehind()
  // For the form to which this leads.
  useReadBehind(givingMethods)
  useReadBehind(allFunds)

  // The read has shown its alert.
  const hasFailed = !org || document === null || schedules === null
  const close = useEffectEvent(host.closeModalHandler)
  useEffect(() => {
    if (hasFailed) close()
  }, [hasFailed])

  if (!document || !org || !schedules) return <Loader />
  return <Editor {...host} document={document} reload={reload} org={org} schedules={schedules} />
}

/** The content of a `Modal` in which people change, pause or delete a recurring gift of their own. */
export function EditRecurringDonation({ donationId, ...host }: EditorHost & { donationId?: string | undefined }) {
  const params: { donation_id?: string } | undefined = useContext(NavigationRouteContext)?.params
  const id = donationId ?? params?.donation_id ?? ''
  return <LoadingEditor key={id} id={id} {...host} />
}
