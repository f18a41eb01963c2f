import { Button, Heading, platformMargin, ScrollView, Spinner, space, Text, useTheme } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import groupsLogo from '@/assets/groups/logo.png'
import { AnalyticsManager } from '@/core-services/monitoring/analytics_manager'
import { useRead } from '@/core-services/query-cache/reads'
import { share } from '@/platform/device/share'
import { LinearGradient } from '@/platform/drawing/linear_gradient'
import { QRCode } from '@/platform/drawing/qr_code'
import { BlankState } from '@/ui-foundation/empty-states/blank_state'
import { BlankStateButton } from '@/ui-foundation/empty-states/blank_state_button'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { Modal } from '@/ui-foundation/modal/modal'
import { myGroupBaseUrl } from '../data/addresses'

interface AddMemberModalProps {
  show: boolean
  onClose: () => void
  group_id: string
}

/** The link by which people join a group: to scan, or to pass on. */
export const AddMemberModal = ({ show, onClose, group_id }: AddMemberModalProps) => (
  <Modal visible={show} onClose={onClose}>
    <Suspense
      fallback={
        <>
          <Modal.Header title="Add member" backLabel="Close" />
          <Modal.Content aboveEdge>
            <Spinner size={30} />
          </Modal.Content>
        </>
      }
    >
      <JoinLink groupId={group_id} />
    </Suspense>
  </Modal>
)

function JoinLink({ groupId }: { groupId: string }) {
  const { data, refetch } = useRead(`${myGroupBaseUrl(groupId)}/application_url?fields[ApplicationUrl]=url`, {
    failed: null,
  })
  const url: string | undefined = data?.attributes?.url
  const { brand } = useTheme()
  const shareButton = url && <ShareButton url={url} message="" size={24} style={{ shareIcon: { color: brand } }} />
  return (
    <>
      <Modal.Header title="Add member" backLabel="Close" headerRight={shareButton || undefined} />
      <Modal.Content aboveEdge>
        {url ? (
          <ScanCard url={url} />
        ) : (
          <BlankState
            iconName="general#broken-link"
            message="There was a problem loading this group link. Please refresh to try again."
          >
            <BlankStateButton text="Retry" onPress={refetch} />
          </BlankState>
        )}
      </Modal.Content>
    </>
  )
}

function ScanCard({ url }: { url: string }) {
  const { buttonStart, buttonEnd } = useTheme()
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin }}>
      <LinearGradient colors={[buttonStart, buttonEnd]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
        <Heading level={2} style={styles.text}>
          Scan to join
        </Heading>
        <Text style={styles.text}>{'Have your new member scan\n below to join the group'}</Text>
        <View style={styles.code}>
          <QRCode value={url} size={200} logo={groupsLogo} logoSize={30} logoBackgroundColor="white" />
        </View>
        <Text style={styles.text}>Or</Text>
        <ShareInvite url={url} />
      </LinearGradient>
    </ScrollView>
  )
}

function ShareInvite({ url }: { url: string }) {
  const invite = () => {
    AnalyticsManager.share('Add Member Modal', 'Image')
    share({ url, message: '', title: '', subject: '' }).catch((error) =>
      AnalyticsManager.logError('Share button error', { error_data: error?.message }),
    )
  }
  return (
    <Button
      minor
      text="Invite by email or text"
      bgColor="transparent"
      style={styles.invite}
      textStyle={styles.text}
      hitSlop={{ top: 10, bottom: 10, left: 15, right: 15 }}
      maxFontSizeMultiplier={2}
      onPress={invite}
    />
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: space(2),
    paddingVertical: space(4),
    paddingHorizontal: space(2),
    borderRadius: 12,
  },
  text: { color: 'white', textAlign: 'center' },
  code: { width: 210, height: 210, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  invite: { borderWidth: 1, borderColor: 'white' },
})
