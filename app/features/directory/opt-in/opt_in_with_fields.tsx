import { PageFailure } from '@/ui-foundation/errors/page_failure'
import { OverlayView } from '@/ui-foundation/overlay_view'
import type { DirectoryFieldsRead } from '../directory_queries'
import { DirectoryOptInView } from './directory_opt_in_view'
import { OptInFrame } from './opt_in_frame'
import type { OptInProps } from './opt_in_props'

type OptInWithFieldsProps = Omit<OptInProps, 'directoryFields'> & { fieldsRead: DirectoryFieldsRead }

/** Waits for the church's fields. Without them nobody would have items, and a save would remove all that is shared. */
export function OptInWithFields({ fieldsRead: { fields, isFetching, refetch }, ...props }: OptInWithFieldsProps) {
  if (fields) return <DirectoryOptInView {...props} directoryFields={fields} />
  return (
    <OptInFrame onClose={props.closeModalHandler}>
      {isFetching ? <OverlayView isVisible /> : <PageFailure onRetry={() => refetch()} />}
    </OptInFrame>
  )
}
