import { NavigableWebView } from '@/app-shell/web-pages/navigable_web_view'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { pathSegment } from '@/core-services/requests/path_segment'
import { SafeAreaView } from '@/platform/device/display'
import { NotFound } from '@/ui-foundation/empty-states/not_found'
import { isUsableId } from '../records'

export function CalendarEventRequestForm({ navigation, route }: ScreenProps<'CalendarEventRequestForm'>) {
  const formId = route.params?.form_id
  if (!isUsableId(formId)) return <NotFound />
  return (
    <SafeAreaView edges={['bottom']} style={{ flex: 1 }}>
      <NavigableWebView key={formId} navigation={navigation} path={`/calendar/forms/${pathSegment(formId)}`} />
    </SafeAreaView>
  )
}
