import { useNavigation } from '@/core-services/app-state/routes'
import type { SheetState } from '@/ui-foundation/modal/sheet'
import { OptInSheet } from '../opt-in/opt_in_sheet'

/** "My Directory Profile" over a profile. A save leads to the listing: the profile may be gone by it. */
export function OptInEditor({ sheet }: { sheet: SheetState }) {
  const navigation = useNavigation()

  function refreshDirectoryHandler() {
    sheet.close()
    // A link may have led on meanwhile.
    if (navigation.isFocused()) navigation.reset({ index: 0, routes: [{ name: 'Directory' }] })
  }
  return <OptInSheet of={sheet} onSaved={refreshDirectoryHandler} />
}
