import { usePreventRemove, useRoute } from '@react-navigation/native'
import { useNavigation } from '@/core-services/app-state/routes'
import { askToDiscard } from '@/ui-foundation/modal/unsaved_changes'

/** Asks before the screen goes, for as long as something is typed in its page. */
export function KeepTypedForm() {
  const navigation = useNavigation()
  const { key } = useRoute()
  usePreventRemove(true, ({ data: { action } }) => {
    const leave = () => navigation.dispatch(action)
    // Links and tabs have asked already.
    if (action.source === key || action.type === 'GO_BACK') askToDiscard(leave)
    else leave()
  })
  return null
}
