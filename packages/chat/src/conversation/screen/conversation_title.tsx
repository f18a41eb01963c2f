import { phone } from 'brindo/host'
import type { Optional } from 'brindo/primitives'
import { Pressable, StyleSheet, View } from 'react-native'
import { Badge } from '../../display/badge'
import { Icon } from '../../display/icon'
import { chatHost } from '../../host/host'
import { useChatNavigation } from '../../routes/chat_routes'
import type { ConversationBadge } from '../../service/conversations/conversation'

type TitleProps = { children: string } & Optional<{ badge: ConversationBadge; tintColor: string }>

export function TitleWithBadge({
  children,
  badge,
  tintColor,
  hasChevron = false,
}: TitleProps & { hasChevron?: boolean }) {
  const { HeaderTitle } = chatHost()
  return (
    <View style={phone() === 'android' ? styles.atStart : styles.centred}>
      <View style={styles.line}>
        <View style={styles.title}>
          <HeaderTitle maxFontSizeMultiplier={1} {...(tintColor && { tintColor })}>
            {children}
          </HeaderTitle>
        </View>
        {hasChevron && <Icon name="general.downChevron" size={12} />}
      </View>
      <Badge
        variant="metaSubtle"
        productLogoName={badge?.appName}
        label={badge?.cvnResourceType ?? ''}
        metaLabel={badge?.text}
        maxFontSizeMultiplier={1}
        style={styles.badge}
      />
    </View>
  )
}

export function ConversationScreenTitle({
  conversation_id,
  deleted,
  ...title
}: TitleProps & { conversation_id: string; deleted: boolean }) {
  const navigation = useChatNavigation()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityHint="Opens details about members and settings"
      disabled={deleted}
      onPress={() => navigation.navigate('ConversationDetails', { conversation_id })}
    >
      <TitleWithBadge {...title} hasChevron={!deleted} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  atStart: { alignItems: 'flex-start' },
  centred: { alignItems: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  title: { flexShrink: 1 },
  badge: { alignSelf: 'auto' },
})
