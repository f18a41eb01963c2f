import { Suspense, useState } from 'react'
import { StyleSheet } from 'react-native'
import { DefaultLoading } from '../../display/default_loading'
import FormSheet from '../../display/form_sheet'
import { Text } from '../../display/text'
import { useFoundMessage } from '../../messages/message_reads'
import { REACTION_EMOJIS } from '../../messages/reactions/reaction_look'
import type { ChatScreenProps } from '../../routes/chat_routes'
import { useSuspenseGet } from '../../service/cache/single_reads'
import { conversationPath } from '../../service/conversations/conversation_requests'
import { platformFontWeightMedium } from '../../theme/constants'
import { useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { type ListedPerson, Nobody, PeopleList, peopleSheetOptions } from './people_list'
import { Tabs } from './tabs'

export const ReactionsScreenOptions = peopleSheetOptions('Reactions')

const scaling = { maxFontSizeMultiplier: 1.3 }

export function ReactionsScreen({ route }: ChatScreenProps<'Reactions'>) {
  const { conversation_id, message_id, reaction_value } = route.params
  const { message, isLoading } = useFoundMessage({ conversation_id, messageId: message_id })
  const [selected, setSelected] = useState(reaction_value)
  const bar = { minHeight: 68 * useFontScale(scaling), borderBottomColor: useChatTheme().colors.borderColorDefaultBase }
  const counts = message?.reactionCounts ?? []
  const active = counts.find(({ value }) => value === selected) ?? counts[0]

  if (!active)
    return (
      <FormSheet.Root>
        {isLoading ? <DefaultLoading /> : <Nobody>No reactions found for this message.</Nobody>}
      </FormSheet.Root>
    )
  return (
    <FormSheet.Root contentStyle={styles.content}>
      <Tabs
        data={counts}
        activeTab={active}
        keyExtractor={({ value }) => value}
        onTabPress={({ value }) => setSelected(value)}
        renderItem={({ item }) => (
          <Text style={styles.tab} {...scaling}>{`${REACTION_EMOJIS.get(item.value) ?? ''} ${item.count}`}</Text>
        )}
        style={[styles.bar, bar]}
      />
      <Suspense fallback={<DefaultLoading />}>
        <Authors conversationId={conversation_id} authorIds={active.authorIds?.map(String) ?? []} />
      </Suspense>
    </FormSheet.Root>
  )
}

function Authors({ conversationId, authorIds }: { conversationId: string; authorIds: string[] }) {
  const { data: members } = useSuspenseGet<ListedPerson[]>({
    url: `${conversationPath(conversationId)}/members`,
    data: {
      fields: { Member: ['id', 'name', 'avatar', 'badges', 'child', 'role'] },
      where: { id: authorIds },
      limit: authorIds.length,
    },
  })
  return <PeopleList people={members.filter(({ id }) => authorIds.includes(String(id)))} />
}

const styles = StyleSheet.create({
  content: { paddingTop: 16 },
  bar: { borderBottomWidth: 1 },
  tab: { fontSize: 18, fontWeight: platformFontWeightMedium },
})
