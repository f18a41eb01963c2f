import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useEffect, useEffectEvent, useState } from 'react'
import type { Document } from '@/core-services/requests/json_api'
import { withSuspenseWrapper } from '@/ui-foundation/errors/suspense_wrapper'
import { useDonationSchedules, useFunds } from '../service/form_hooks'
import { fetchRecurringDonation } from '../service/giving_reads'
import type { RecurringDonation } from '../service/giving_records'
import { useGivingOrg } from '../service/organization_hooks'
import { Editor, type EditorHost } from './editor'
import { Loader } from './editor_layout'

/** Never from the cache: an older copy would be saved over what was changed elsewhere. Null after a failure. */
function useRecurringDonation(id: string) {
  const [document, setDocument] = useState<Document<RecurringDonation> | null>()
  useEffect(() => {
    let isOpen = true
    fetchRecurringDonation(id).then((answer) => isOpen && setDocument(answer))
    return () => {
      isOpen = false
    }
  }, [id])
  return document
}

function LoadingEditor({ id, ...host }: EditorHost & { id: string }) {
  const document = useRecurringDonation(id)
  const { data: org, enabled } = useGivingOrg()
  const { data: funds } = useFunds()
  const schedules = useDonationSchedules()

  // The read has shown its alert.
  const hasFailed = !enabled || [document, org, schedules].includes(null)
  const close = useEffectEvent(host.closeModalHandler)
  useEffect(() => {
    if (hasFailed) close()
  }, [hasFailed])

  if (!document || !org || !funds || !schedules) return <Loader />
  return <Editor {...host} document={document} org={org} funds={funds} schedules={schedules} />
}

/** The content of a `Modal` in which people change, pause or delete a recurring gift of their own. */
export const EditRecurringDonation = withSuspenseWrapper(
  ({ donationId, ...host }: EditorHost & { donationId?: string | undefined }) => {
    const params: { donation_id?: string } | undefined = useContext(NavigationRouteContext)?.params
    const id = donationId ?? params?.donation_id ?? ''
    return <LoadingEditor key={id} id={id} {...host} />
  },
)
