import { StyleSheet, View } from 'react-native'
import { isSetupURL, kirkwaySubdomainMismatch } from '@/app-shell/addresses/address_predicates'
import { buildTrustedUri } from '@/app-shell/addresses/church_site'
import { ACTION_TYPES, proposeVisit } from '@/core-services/app-state/visit_port'
import { PersonStore } from '@/core-services/session/person_store'
import { share } from '@/platform/device/share'
import { Alert } from '@/platform/windows/alert'
import { BlockButton } from './block_button'
import { type ButtonLook, blockMargin, flexSide, type Position } from './block_looks'

interface ButtonBlockProps {
  attributes: ButtonLook & { text?: string; link_url?: string | null; position?: Position | null }
}

export function ButtonBlock({ attributes: { text, link_url, position, ...look } }: ButtonBlockProps) {
  if (!text?.trim()) return null
  return (
    <View style={[styles.row, { justifyContent: flexSide(position ?? 'center') }]}>
      <BlockButton
        look={look}
        text={text}
        accessibilityRole="link"
        onPress={() => link_url && followButton(link_url)}
      />
    </View>
  )
}

/** Setting up the church that one is in already leads nowhere, but others may want the link. */
function followButton(link: string): void {
  const isOwnSetup = isSetupURL(link) && (link.startsWith('/') || !kirkwaySubdomainMismatch(link))
  if (isOwnSetup) offerSetupLink(link)
  else proposeVisit(link, { actionType: ACTION_TYPES.push })
}

function offerSetupLink(link: string): void {
  const shareLink = () => {
    share({ url: buildTrustedUri(link), title: 'Share setup link' }).catch(() => {})
  }
  Alert.alert(
    "You're already set up!",
    `You're already connected to ${PersonStore.churchName}. Do you want to share this setup link to help someone else get started?`,
    [
      { text: 'Share link', onPress: shareLink },
      { text: 'Cancel', style: 'cancel' },
    ],
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', marginBottom: blockMargin } })
