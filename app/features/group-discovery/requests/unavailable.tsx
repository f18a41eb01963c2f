import { useOnceInFront } from '@/app-shell/hooks/use_once_in_front'
import { useNavigation } from '@/core-services/app-state/routes'
import { Alert } from '@/platform/windows/alert'
import { goBack } from '../data/leaving'

/** Takes the place of what the person may not see: says so and goes back, once. */
export function Unavailable({ title }: { title: string }) {
  const navigation = useNavigation()
  useOnceInFront(true, () => {
    Alert.alert(title)
    goBack(navigation)
  })
  return null
}
