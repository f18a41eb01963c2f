import FormSheet from '../../display/form_sheet'
import { messagePath } from '../../messages/message_requests'
import { type ChatScreenProps, type ChatStackRoutes, useChatNavigation } from '../../routes/chat_routes'
import { loadMoreOf, useSuspensePaginator } from '../../service/cache/paged_reads'
import { type ListedPerson, Nobody, PeopleList, peopleSheetOptions } from './people_list'

export const MessageReadReceiptsScreenOptions = peopleSheetOptions('Read receipts')

/** Read afresh at every opening. */
const useReadReceipts = ({ conversation_id, message_id }: ChatStackRoutes['MessageReadReceipts']) =>
  useSuspensePaginator<ListedPerson>(
    {
      url: `${messagePath(conversation_id, message_id)}/read_receipts`,
      data: { fields: { ReadReceipt: ['name', 'avatar'] } },
    },
    { staleTime: 0, gcTime: 0 },
  )

export function MessageReadReceiptsScreen({ route }: ChatScreenProps<'MessageReadReceipts'>) {
  const navigation = useChatNavigation()
  const receipts = useReadReceipts(route.params)
  return (
    <FormSheet.Root>
      <FormSheet.Header>
        <FormSheet.HeaderTitle>{`Read receipts (${receipts.totalCount})`}</FormSheet.HeaderTitle>
        <FormSheet.HeaderActions>
          <FormSheet.HeaderTextButton onPress={() => navigation.goBack()}>Close</FormSheet.HeaderTextButton>
        </FormSheet.HeaderActions>
      </FormSheet.Header>
      {receipts.data.length > 0 ? (
        <PeopleList people={receipts.data} onEndReached={loadMoreOf(receipts)} />
      ) : (
        <Nobody>No one has read this message yet.</Nobody>
      )}
    </FormSheet.Root>
  )
}
