import { NativeTextInput } from 'brindo/primitives'
import { type ComponentRef, type RefObject, useRef, useState } from 'react'
import { Pressable, StyleSheet, type TextInput, View } from 'react-native'
import { ActionButton } from '../../display/action_button'
import ChatErrorBoundary from '../../display/error_boundary'
import { Heading } from '../../display/heading'
import { KeyboardView } from '../../display/keyboard_view'
import { Text } from '../../display/text'
import { Haptic } from '../../host/adapters'
import { useChatNavigation } from '../../routes/chat_routes'
import { useTypedSheet } from '../../routes/typed_sheet'
import { loadMoreOf } from '../../service/cache/paged_reads'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import { Divider, FormList, formStyles, MemberSection } from './form_parts'
import {
  type GroupId,
  useGroup,
  useGroupMembersForNewConversation,
  useGroupsConversationCreate,
} from './group_requests'

interface Props {
  groupId: GroupId
  chat_group_graph_id: string | undefined
}

/** Keeps the title outside the boundary: after a failure it is still there. */
export function GroupsForm(props: Props) {
  const [title, setTitle] = useState('')
  const triedTitle = useRef<string>(undefined)
  useTypedSheet(title, { inStack: true })
  return (
    <ChatErrorBoundary>
      <FormWithTitle {...props} title={title} setTitle={setTitle} triedTitle={triedTitle} />
    </ChatErrorBoundary>
  )
}

type TitleProps = { title: string; setTitle: (title: string) => void }

function FormWithTitle({
  groupId,
  chat_group_graph_id,
  title,
  setTitle,
  triedTitle,
}: Props & TitleProps & { triedTitle: RefObject<string | undefined> }) {
  const navigation = useChatNavigation()
  const group = useGroup(groupId)
  const members = useGroupMembersForNewConversation({ id: groupId })
  const creation = useGroupsConversationCreate({
    groupId,
    title,
    triedTitle,
    onSuccess(conversation_id) {
      navigation.popTo('Conversation', { conversation_id, chat_group_graph_id })
      Haptic.notificationSuccess()
    },
  })

  const form = (
    <>
      <View style={[formStyles.section, formStyles.row]}>
        <Heading variant="h3">To:</Heading>
        <Text style={[formStyles.fill, styles.large]}>{group.name}</Text>
      </View>
      <Divider />
      <TitleSection title={title} setTitle={setTitle} />
      <Divider />
      <MemberSection
        count={group.membershipsCount ?? members.totalCount}
        childMembers={members.childMembers}
        showChildren={members.isLeader}
        failure={members.isError && 'There was an issue loading group members, please refresh and try again.'}
      />
    </>
  )
  return (
    <KeyboardView>
      <FormList
        FormContent={form}
        memberData={members.adultMembers}
        loadingMore={members.isFetchingNextPage}
        onEndReached={loadMoreOf(members)}
      />
      <ActionButton
        title="Start Conversation"
        infoText="Conversation will be automatically updated if any members are added or removed from this group."
        disabled={!title || creation.isPending}
        loading={creation.isPending}
        onPress={creation.mutate}
      />
    </KeyboardView>
  )
}

function TitleSection({ title, setTitle }: TitleProps) {
  const { colors } = useChatTheme()
  const field = useRef<ComponentRef<typeof TextInput>>(null)
  return (
    <Pressable accessible={false} tabIndex={-1} style={formStyles.section} onPress={() => field.current?.focus()}>
      <Heading variant="h3">Title</Heading>
      <NativeTextInput
        ref={field}
        autoFocus
        accessibilityLabel="Title"
        placeholder="Topic of conversation (required)"
        placeholderTextColor={colors.textColorDefaultPlaceholder}
        defaultValue={title}
        onChangeText={setTitle}
        style={[styles.large, styles.input, { color: colors.textColorDefaultPrimary }]}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  large: { fontSize: tokens.fontSizeLg },
  input: { outlineStyle: 'solid', outlineWidth: 0 },
})
