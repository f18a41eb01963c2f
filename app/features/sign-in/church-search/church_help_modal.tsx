import { Heading, Icon, space, Text, TextLink } from 'brindo'
import { useEffect, useState } from 'react'
import { Animated, Pressable, StyleSheet, TouchableOpacity } from 'react-native'
import { copyText } from '@/platform/device/clipboard'
import { SafeAreaView } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { share } from '@/platform/device/share'
import { canOpenURL, openURL } from '@/platform/navigation/links'
import { HELP_FIND_CHURCH_URL } from '@/ui-foundation/app_links'
import { offerActions } from '@/ui-foundation/offer_actions'

const BELOW_THE_SCREEN = 500

const sheetTitle = 'List your church on Kirkway'

async function openHelp(): Promise<void> {
  if (await canOpenURL(HELP_FIND_CHURCH_URL)) await openURL(HELP_FIND_CHURCH_URL)
}

/** A link for whoever looks after the church's account: it is read at a desk, not here. */
const offerHelpLink = () =>
  offerActions(
    [
      { label: 'Open', action: openHelp },
      {
        label: operatingSystem === 'ios' ? 'Copy' : 'Copy to\nClipboard',
        action: () => copyText(HELP_FIND_CHURCH_URL),
      },
      { label: 'Share', action: () => share({ title: sheetTitle, message: HELP_FIND_CHURCH_URL }) },
    ],
    sheetTitle,
    HELP_FIND_CHURCH_URL,
  )

/** What to do when a church isn't found. Slides up, and away before the owner hears that it is closed. */
export function ChurchHelpModal({ closeModalHandler }: { closeModalHandler: () => void }) {
  const [offset] = useState(() => new Animated.Value(BELOW_THE_SCREEN))
  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: 300, useNativeDriver: true }).start()
  }, [offset])
  const close = () =>
    Animated.timing(offset, { toValue: BELOW_THE_SCREEN, duration: 100, useNativeDriver: true }).start(
      closeModalHandler,
    )

  return (
    <Pressable accessible={false} focusable={false} onPress={close} style={styles.backdrop}>
      <Animated.View style={[styles.panel, { transform: [{ translateY: offset }] }]}>
        <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.content}>
          <Heading level={3} style={styles.text}>
            Don’t see your church?
          </Heading>
          <Text style={styles.text}>
            {"You may need to enable Kirkway app for your church! If you're an organization administrator, "}
            <TextLink style={styles.link} onPress={offerHelpLink}>
              learn how
            </TextLink>
            .
          </Text>
        </SafeAreaView>
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel="Close"
          hitSlop={12}
          onPress={close}
          style={styles.closeButton}
        >
          <Icon name="general#x-circle" size={20} style={{ color: 'rgba(0, 0, 0, .1)' }} />
        </TouchableOpacity>
      </Animated.View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: '#000000c0' },
  panel: { backgroundColor: 'white', borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  content: { gap: space(2), marginHorizontal: space(4), marginVertical: space(4) },
  text: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
  closeButton: { position: 'absolute', top: 10, right: 10 },
})
