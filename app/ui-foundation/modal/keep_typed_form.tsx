import { usePreventRemove, useRoute } from '@react-navigation/native'
import { useNavigation } from '@/core-services/app-state/routes'
import { askToDiscard } from './unsaved_changes'

/** While it is drawn, it asks before the screen goes: a swipe from the edge is easily made by mistake. */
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
