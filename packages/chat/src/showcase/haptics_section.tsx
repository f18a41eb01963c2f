import { Pressable, StyleSheet } from 'react-native'
import { Text } from '../display/text'
import { Haptic } from '../host/adapters'
import { useInteractionGhostBackgroundColor } from '../theme/derived_colors'
import { useChatTheme } from '../theme/theme_context'
import { Row, ShowcaseGroup } from './showcase_parts'
import { TextGroup } from './text_sections'

function HapticButton({ title, onPress }: { title: string; onPress: () => void }) {
  const color = useChatTheme().colors.interaction
  const look = { borderColor: color, backgroundColor: useInteractionGhostBackgroundColor() }
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => onPress()}
      style={({ pressed }) => [styles.tile, look, pressed && { opacity: 0.5 }]}
    >
      <Text style={{ color, textAlign: 'center' }}>{title}</Text>
    </Pressable>
  )
}

export const HapticsSection = () => (
  <>
    <TextGroup>
      <Text>Haptics make changes feel physical and "weighty". They add to what is seen, and never replace it.</Text>
    </TextGroup>
    <ShowcaseGroup title="Impact" description="The person is doing something.">
      <Row>
        <HapticButton title="Impact Light" onPress={Haptic.impactLight} />
        <HapticButton title="Impact Medium" onPress={Haptic.impactMedium} />
        <HapticButton title="Impact Heavy" onPress={Haptic.impactHeavy} />
        <HapticButton title="Rigid" onPress={Haptic.rigid} />
        <HapticButton title="Soft" onPress={Haptic.soft} />
      </Row>
    </ShowcaseGroup>
    <ShowcaseGroup title="Notification" description="What has come of something that the person or the app did.">
      <Row>
        <HapticButton title="Notification Success" onPress={Haptic.notificationSuccess} />
        <HapticButton title="Notification Warning" onPress={Haptic.notificationWarning} />
        <HapticButton title="Notification Error" onPress={Haptic.notificationError} />
      </Row>
    </ShowcaseGroup>
  </>
)

const styles = StyleSheet.create({
  tile: { flexGrow: 1, height: 100, padding: 16, borderRadius: 8, borderWidth: 1, justifyContent: 'center' },
})
