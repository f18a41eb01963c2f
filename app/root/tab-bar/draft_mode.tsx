import { Icon, Text } from 'brindo'
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native'
import { PublishingStore, type usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { Alert } from '@/platform/windows/alert'
import { ModeBanner } from './mode_banner'

const askWhetherToStay = () =>
  Alert.alert('📝 Draft Mode', "You're currently viewing the draft version of your custom pages.", [
    { text: 'Stay in Draft Mode', style: 'cancel' },
    {
      text: 'Exit Draft Mode',
      style: 'destructive',
      onPress: () => {
        PublishingStore.mode = 'published'
      },
    },
  ])

type DraftModeProps = { mode: ReturnType<typeof usePublishingStoreMode>; style?: StyleProp<ViewStyle> }

/** Tells whoever designs the church's pages that others don't see these yet. */
export function DraftMode({ mode, style }: DraftModeProps) {
  if (mode === 'published') return null
  return (
    <ModeBanner style={style}>
      <Icon name="logomark#publishing" size={20} style={{ color: 'white' }} />
      <TouchableOpacity accessibilityRole="button" hitSlop={10} onPress={askWhetherToStay}>
        <Text style={{ color: 'white' }}>Draft Preview Mode</Text>
      </TouchableOpacity>
    </ModeBanner>
  )
}
