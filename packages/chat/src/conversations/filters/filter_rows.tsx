import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { TextButton } from '../../display/buttons/text_button'
import { Heading } from '../../display/heading'
import { Icon } from '../../display/icon'
import { Image } from '../../display/image'
import { radioRole } from '../../display/roles'
import { Text } from '../../display/text'
import { useServicesTeamsMap } from '../../new-conversation/services_teams'
import { useChatNavigation } from '../../routes/chat_routes'
import type { ChatGroup } from '../../service/conversations/conversation'
import { chatPluralize } from '../../text/pluralize'
import { MAX_FONT_SIZE_MULTIPLIER, platformFontWeightBold } from '../../theme/constants'
import { useAtFontScaleBreakpoint, useFontScale } from '../../theme/font_scale'
import { useChatTheme } from '../../theme/theme_context'
import { useFilterContext } from './filter_context'
import type { GroupToFilter } from './groups_to_filter'

interface PressableRowProps {
  isActive: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

export function FilterPressableRow({ isActive, onPress, style, children }: PressableRowProps) {
  const { colors } = useChatTheme()
  const isLarge = useAtFontScaleBreakpoint()
  const borderBottomColor = isLarge ? colors.borderColorDefaultDark : colors.borderColorDefaultBase
  return (
    <PlatformPressable {...radioRole(isActive)} onPress={onPress} style={[styles.row, { borderBottomColor }, style]}>
      <View style={[styles.content, !isLarge && styles.sideBySide]}>{children}</View>
      <Icon
        name="general.check"
        maxFontSizeMultiplier={2.5}
        style={{ fontSize: 16, color: colors.statusSuccessIcon, opacity: Number(isActive) }}
      />
    </PlatformPressable>
  )
}

export function FilterRow({
  filter,
  isActive,
  group_source_app_name,
}: {
  filter: string
  isActive: boolean
  group_source_app_name: string | undefined
}) {
  const { setAppFilter } = useFilterContext()
  return (
    <FilterPressableRow isActive={isActive} onPress={() => setAppFilter({ group_source_app_name })}>
      <Text>{filter}</Text>
    </FilterPressableRow>
  )
}

function ChatGroupRow({
  group,
  subtitle,
  children,
}: {
  group: ChatGroup
  subtitle: string | undefined
  children?: ReactNode
}) {
  const { colors } = useChatTheme()
  const { params, setGroupFilter } = useFilterContext()
  const isLarge = useAtFontScaleBreakpoint()
  const color = isLarge ? colors.textColorDefaultSecondary : colors.textColorDefaultPrimary
  return (
    <FilterPressableRow
      isActive={params.chat_group_graph_id === group.id}
      onPress={() => setGroupFilter({ chat_group_graph_id: group.id })}
    >
      {children}
      <View style={styles.lines}>
        <Heading variant="h3" style={{ fontSize: 16, fontWeight: isLarge ? '400' : platformFontWeightBold }}>
          {group.name}
        </Heading>
        {!!subtitle && (
          <Text variant="tertiary" style={{ color }}>
            {subtitle}
          </Text>
        )}
      </View>
    </FilterPressableRow>
  )
}

export function GroupRow({ group }: { group: GroupToFilter }) {
  const scale = useFontScale({ maxFontSizeMultiplier: MAX_FONT_SIZE_MULTIPLIER })
  const { headerImage, membershipsCount } = group
  return (
    <ChatGroupRow group={group} subtitle={membershipsCount ? chatPluralize(membershipsCount, 'member') : undefined}>
      {!!headerImage?.thumbnail && (
        <Image
          source={{ uri: headerImage.thumbnail }}
          alt=""
          resizeMode="cover"
          style={{ width: 80 * scale, height: 45 * scale, borderRadius: 4 * scale }}
        />
      )}
    </ChatGroupRow>
  )
}

export function TeamRow({ team }: { team: ChatGroup }) {
  const entry = useServicesTeamsMap()[team.id]
  return <ChatGroupRow group={team} subtitle={entry?.serviceTypeNames?.join(', ') || entry?.group} />
}

export function ViewMore({ routeName }: { routeName: 'GroupFilters' | 'TeamFilters' }) {
  const navigation = useChatNavigation()
  return (
    <TextButton style={styles.more} onPress={() => navigation.navigate(routeName, {})}>
      View more
    </TextButton>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
  },
  content: { flex: 1, gap: 12 },
  sideBySide: { flexDirection: 'row', alignItems: 'center' },
  lines: { flexShrink: 1, gap: 2 },
  more: { paddingVertical: 12, paddingHorizontal: 16 },
})
