import { useMutation } from '@tanstack/react-query'
import { Haptic } from '../../host/adapters'
import { announce, showAlert } from '../../host/host'
import { reloadMessages } from '../../messages/message_cache'
import { useChatNavigation } from '../../routes/chat_routes'
import { useApiClient } from '../../service/requests/api_client'
import { sendAgainIfLost, unlessGone } from '../../service/requests/response_error'

export const confirmDeletion = (title: string, question: string, onPress: () => void) =>
  showAlert(title, question, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Delete', style: 'destructive', onPress },
  ])

interface Deletion {
  conversation_id: string
  url: string
  /** As the alert names it: "message", "image attachment". */
  what: string
  onDeleted?: () => void
}

/** The sheet closes once it is gone, and stays when that fails. */
export function useSheetDeletion({ conversation_id, url, what, onDeleted }: Deletion) {
  const navigation = useChatNavigation()
  const { chat } = useApiClient()
  const { mutate, isPending } = useMutation({
    mutationFn: () => sendAgainIfLost(() => chat.delete({ url }).catch(unlessGone)),
    onSuccess: () => {
      onDeleted?.()
      reloadMessages(conversation_id)
      Haptic.notificationSuccess()
      announce('Deleted')
      if (navigation.isFocused()) navigation.goBack()
    },
    onError: () => showAlert('Oops', `We were unable to delete this ${what}. Please try again.`),
  })
  return { deleteIt: () => mutate(), isDeleting: isPending }
}
