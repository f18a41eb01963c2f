import { useColorToEdges } from 'brindo/primitives'
import { type ReactNode, useLayoutEffect, useState } from 'react'
import { FlatList } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TextButton } from '../../display/buttons/text_button'
import { ChildNotice } from '../../display/child_notice'
import { Heading } from '../../display/heading'
import { type MemberResource, Person } from '../../display/person'
import { Text } from '../../display/text'
import { textButton } from '../../gate/shared_options'
import { type ChatScreenProps, useChatNavigation } from '../../routes/chat_routes'
import { useTypedSheet } from '../../routes/typed_sheet'
import { loadMoreOf, useSuspensePaginator } from '../../service/cache/paged_reads'
import type { ChatGroup, Conversation } from '../../service/conversations/conversation'
import { type Named, useConversation } from '../../service/conversations/conversation_record'
import { conversationPath } from '../../service/conversations/conversation_requests'
import { useChatTheme } from '../../theme/theme_context'
import {
  useConversationDelete,
  useConversationDisableReplies,
  useConversationMute,
  useConversationUpdate,
} from '../conversation_operations'
import { useRepliesEnabled } from '../features'
import { TitleWithBadge } from '../screen/conversation_title'
import { confirmDeletion } from '../sheets/deleting'
import { ListSection, SettingRow, TeamsGroup, TitleInput } from './details_rows'

/** A heading begins a card. */
type Row = { key: string; content: ReactNode; isHeading?: boolean; showBottomBorder?: boolean }

const heading = (title: string): Row => ({
  key: title,
  isHeading: true,
  content: <Heading variant="h3">{title}</Heading>,
})

const isTeam = ({ sourceAppName, sourceType, name }: ChatGroup) =>
  sourceAppName === 'Didivizo' && (sourceType === 'Team' || sourceType === 'PlanTeam') && name !== null

const useMembers = ({ conversation_id }: Named) =>
  useSuspensePaginator<MemberResource>({
    url: `${conversationPath(conversation_id)}/members`,
    data: { include: ['person'], fields: { Member: ['avatar', 'name', 'first_name', 'last_name', 'child', 'badges'] } },
  })

/** "Done" saves only a title that the person changed: another leader may have renamed it meanwhile. */
function useTitleAndHeader({ id, title: storedTitle, badges }: Conversation) {
  const navigation = useChatNavigation()
  const { mutate: update } = useConversationUpdate({ conversation_id: id })
  const [titleAtOpening] = useState(storedTitle ?? '')
  const [title, setTitle] = useState(titleAtOpening)
  useTypedSheet(title)
  const newTitle = title.trim() === titleAtOpening.trim() ? '' : title.trim()
  const badge = badges?.[0]
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: (props) => <TitleWithBadge {...props} badge={badge} />,
      headerRight: textButton('Done', () => {
        if (!navigation.isFocused()) return
        if (newTitle) update({ title: newTitle })
        navigation.goBack()
      }),
    })
  }, [navigation, update, newTitle, badge])
  return { title, setTitle }
}

export function ConversationDetailsScreen({ route: { params } }: ChatScreenProps<'ConversationDetails'>) {
  const navigation = useChatNavigation()
  const { data: conversation } = useConversation(params)
  const members = useMembers(params)
  const { muted, setMuted } = useConversationMute(params)
  const { repliesDisabled, setRepliesDisabled } = useConversationDisableReplies(params)
  const { mutate: deleteConversation } = useConversationDelete(params)
  const { title, setTitle } = useTitleAndHeader(conversation)
  const backgroundColor = useChatTheme().colors.surfaceColor080
  const { bottom } = useSafeAreaInsets()
  const repliesWords = useRepliesEnabled()
    ? { title: 'Leader messages only' }
    : { title: 'Freeze conversation', subtitle: 'Disables replies for everyone except leaders.' }

  const { canUpdate = false, canDelete = false, leader = false } = conversation.memberAbility ?? {}
  const teams = conversation.groups?.filter(isTeam) ?? []
  const children = members.data.filter(({ child }) => child)
  const askToDelete = () =>
    confirmDeletion(
      'Delete conversation',
      `All messages in ${title} will be deleted for everyone. This action cannot be undone.`,
      () => {
        deleteConversation()
        navigation.popToTop()
      },
    )

  const candidates: (Row | false)[] = [
    { key: 'title', content: <TitleInput {...{ canUpdate, title, setTitle }} /> },
    { ...heading('Settings'), showBottomBorder: true },
    { key: 'mute', showBottomBorder: true, content: <SettingRow title="Mute" value={muted} onChange={setMuted} /> },
    canUpdate && {
      key: 'replies',
      showBottomBorder: true,
      content: <SettingRow {...repliesWords} value={repliesDisabled} onChange={setRepliesDisabled} />,
    },
    canDelete && {
      key: 'delete',
      content: (
        <TextButton appearance="danger" onPress={askToDelete}>
          Delete conversation…
        </TextButton>
      ),
    },
    teams.length > 0 && heading('Teams'),
    teams.length > 0 && { key: 'teams', content: <TeamsGroup teams={teams} /> },
    heading('People'),
    leader && children.length > 0 && { key: 'children', content: <ChildNotice childMembers={children} /> },
    ...members.data.map(
      (member) => !member.child && { key: `member-${member.id}`, content: <Person person={member} /> },
    ),
    members.isFetchingNextPage && { key: 'loading', content: <Text variant="tertiary">Loading more...</Text> },
  ]
  const rows = candidates.filter((row) => row !== false)

  return (
    <FlatList
      testID="conversation-details"
      data={rows}
      style={[{ backgroundColor }, useColorToEdges()]}
      contentContainerStyle={{ padding: 16, paddingBottom: bottom }}
      keyboardShouldPersistTaps="handled"
      onEndReached={loadMoreOf(members)}
      renderItem={({ item, index }) => (
        <ListSection
          isStart={index === 0 || Boolean(item.isHeading)}
          isEnd={index === rows.length - 1 || Boolean(rows[index + 1]?.isHeading)}
          showBottomBorder={item.showBottomBorder}
        >
          {item.content}
        </ListSection>
      )}
    />
  )
}
