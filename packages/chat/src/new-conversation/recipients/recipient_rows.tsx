import { phone } from 'brindo/host'
import { StyleSheet, View } from 'react-native'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { TextButton } from '../../display/buttons/text_button'
import { Icon } from '../../display/icon'
import { Image } from '../../display/image'
import { Text } from '../../display/text'
import type { GroupsGroup } from '../../service/conversations/chat_groups'
import { chatPluralize } from '../../text/pluralize'
import { platformFontWeightMedium } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'
import type { ServiceTypeWithTeams } from '../service_types'

interface LinkRowProps {
  title: string | undefined
  subtitle: string
  imageUri?: string | undefined
  accessibilityLabel: string
  accessibilityHint: string
  onPress: () => void
}

export function RecipientLinkRow({ title, subtitle, imageUri, ...props }: LinkRowProps) {
  const { colors } = useChatTheme()
  return (
    <PlatformPressable
      accessibilityRole="link"
      style={[styles.row, { borderBottomColor: colors.fillColorNeutral050Base }]}
      {...props}
    >
      {!!imageUri && <Image source={{ uri: imageUri }} alt="" resizeMode="cover" style={styles.image} />}
      <View style={styles.lines}>
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text variant="tertiary" numberOfLines={1}>
          {subtitle}
        </Text>
      </View>
      {phone() === 'ios' && <Icon name="general.rightChevron" size={16} color={colors.iconColorDefaultDisabled} />}
    </PlatformPressable>
  )
}

export function GroupsRecipientRow({ group, onPress }: { group: GroupsGroup; onPress: (group: GroupsGroup) => void }) {
  const members = chatPluralize(group.membershipsCount ?? 0, 'member')
  return (
    <RecipientLinkRow
      title={group.name}
      subtitle={members}
      imageUri={group.headerImage?.thumbnail}
      accessibilityLabel={`Select ${group.name} with ${members}`}
      accessibilityHint="Selects group as recipient and navigates to the final screen to finish creating the conversation"
      onPress={() => onPress(group)}
    />
  )
}

interface TeamRowProps {
  serviceType: ServiceTypeWithTeams
  onPress: (teams: ServiceTypeWithTeams['teams']) => void
}

export const TeamRecipientRow = ({ serviceType: { name, teams }, onPress }: TeamRowProps) => (
  <RecipientLinkRow
    title={name}
    subtitle={teams.map((team) => team.name).join(', ')}
    accessibilityLabel={`Select ${chatPluralize(teams.length, 'team')} for ${name}`}
    accessibilityHint="Selects Service Type's teams as recipients and navigates to the final screen to finish creating the conversation"
    onPress={() => onPress(teams)}
  />
)

export const ViewMoreLinkRow = (props: { accessibilityHint: string; onPress: () => void }) => (
  <TextButton accessibilityRole="link" style={styles.inset} {...props}>
    View more
  </TextButton>
)

export const GroupsWithoutChatDisclaimerRow = () => (
  <Text variant="footnote" style={styles.inset}>
    *You have additional groups without chat enabled or permissions to start a new conversation.
  </Text>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
  },
  image: { width: 80, height: 45, borderRadius: 4 },
  lines: { flex: 1, gap: 2 },
  title: { fontWeight: platformFontWeightMedium },
  inset: { paddingVertical: 12, paddingHorizontal: 16 },
})
