/*
 * Lets a person try what the platform modules do, from alerts and sheets to links, storage and the
 * back button. Answers from buttons, links and the back button meet in one state of the page,
 * which shows the latest of them. Facts about the device are read by a separate component, so a
 * new window size or a lost connection renders only those lines. The page sits inside the safe
 * area provider, because the insets are read below it.
 */
import { Button, Heading, platformMargin, ScrollView, space, Text, useTheme } from 'brindo'
import { type ReactNode, useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppState } from '@/platform/device/app_state'
import { copyText } from '@/platform/device/clipboard'
import { deviceInfo, readUniqueDeviceId } from '@/platform/device/device_info'
import { SafeAreaProvider, useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { playHaptic } from '@/platform/device/haptics'
import { restartApp } from '@/platform/device/restart'
import { share } from '@/platform/device/share'
import { PullToRefresh } from '@/platform/gestures/pull_to_refresh'
import { useBackButton } from '@/platform/navigation/back_button'
import { getInitialURL, onURL, openURL } from '@/platform/navigation/links'
import { useReachability } from '@/platform/network/reachability'
import { storage } from '@/platform/storage/storage'
import { Alert } from '@/platform/windows/alert'
import { BottomSheet } from '@/platform/windows/bottom_sheet'
import { PlatformModal } from '@/platform/windows/modal'

/** What the phone does for the app, to try by hand: every button's answer shows at the top. */
export const GalleryPlatform = () => (
  <SafeAreaProvider>
    <PhonePage />
  </SafeAreaProvider>
)

function PhonePage() {
  const { surface0, surface1, brand } = useTheme()
  // Holds only the latest answer, so a new one replaces the one before, wherever it came from.
  const [answer, setAnswer] = useState('nothing yet')
  const [refreshing, setRefreshing] = useState(false)
  const [modalVisible, setModalVisible] = useState(false)

  // The spinner is controlled: it stays until refreshing is false again, here after one second,
  // and only then is the answer written.
  const refresh = () => {
    setRefreshing(true)
    setTimeout(() => {
      setRefreshing(false)
      setAnswer('list reloaded')
    }, 1000)
  }
  // Kept the same between renders, so the hook is given one lasting handler and not a new one
  // after every answer. The empty list is enough because a state setter never changes.
  const takeBack = useCallback(() => {
    setAnswer('back button')
    // In React Native's back handling, true means that the press has been dealt with, so the
    // default step back does not follow.
    return true
  }, [])
  useBackButton(takeBack)
  // The arrow hands the result of onURL back to React as the cleanup of this effect, so onURL has
  // to return a function that ends the listening, or nothing. The empty list makes it subscribe
  // once for each mount.
  useEffect(() => onURL((address) => setAnswer(`link ${address}`)), [])

  // Turns labels into alert buttons that report their own label: answers('Friday', 'Saturday')
  // gives two buttons, and pressing the second sets the answer to "Saturday".
  const answers = (...texts: string[]) => texts.map((text) => ({ text, onPress: () => setAnswer(text) }))
  // The title goes into the button text, so the answer tells which alert was closed: tell('First')
  // ends in "First read".
  const tell = (title: string) => Alert.alert(title, 'One comes after the other.', answers(`${title} read`))

  // "Open own link" sets no answer itself; one appears when the address comes back through the
  // onURL listener. "Refused link" counts on openURL rejecting, and its catch shows the reason,
  // where otherwise the rejection would go unhandled. The alert under "Must be answered" is the
  // one that turns cancelable off, so its single button is the way out.
  return (
    <ScrollView
      style={{ backgroundColor: surface0 }}
      contentContainerStyle={styles.page}
      refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={refresh} tintColor={brand} />}
    >
      <Heading level={2}>Phone</Heading>
      <Text role="status">Last answer: {answer}</Text>
      <PhoneFacts />

      <Choices title="Alerts">
        <Button minor text="Message" onPress={() => Alert.alert('Saved', 'Your changes are safe.')} />
        <Button
          minor
          text="Question"
          onPress={() =>
            Alert.alert('Leave the group?', 'Its events will no longer show in your calendar.', [
              { text: 'Cancel', style: 'cancel', onPress: () => setAnswer('Cancel') },
              { text: 'Leave', style: 'destructive', onPress: () => setAnswer('Leave') },
            ])
          }
        />
        <Button
          minor
          text="Four choices"
          onPress={() => Alert.alert('Choose a day...', '', answers('Friday', 'Saturday', 'Sunday', 'Another day'))}
        />
        <Button
          minor
          text="Must be answered"
          onPress={() => Alert.alert('Reload', 'No way round.', answers('Continue'), { cancelable: false })}
        />
        <Button
          minor
          text="Two at once"
          onPress={() => {
            // Both alerts are asked for in the same press, without waiting for the first to be
            // answered, which puts their order to the test.
            tell('First')
            tell('Second')
          }}
        />
        <Button minor text="Over a modal" onPress={() => setModalVisible(true)} />
      </Choices>

      <Choices title="Sheets">
        <Button
          minor
          text="Actions"
          onPress={() => {
            const options = ['Take a photo', 'Choose a photo', 'Remove photo', 'Cancel']
            // A call without an index becomes -1, which finds no option and is reported as "none".
            // That keeps it apart from a press on "Cancel", which has index 3 and reports its own
            // text.
            BottomSheet.showBottomSheetWithOptions(options, 'Profile photo', null, 3, 2, (index = -1) =>
              setAnswer(options[index] ?? 'none'),
            )
          }}
        />
        <Button
          minor
          text="Share"
          onPress={async () => {
            // The answer waits until share has settled, and then shows the action it reports.
            const { action } = await share({ message: 'Join us on Sunday', url: 'https://grace.kirkway.test/sunday' })
            setAnswer(action)
          }}
        />
      </Choices>

      <Choices title="More">
        <Button minor text="Copy" onPress={() => copyText('12 Main St, #4').then(() => setAnswer('copied'))} />
        <Button minor text="Haptic" onPress={() => playHaptic('impactMedium')} />
        <Button minor text="Open own link" onPress={() => openURL('kirkway://groups/12')} />
        <Button
          minor
          text="Refused link"
          onPress={() => openURL('javascript:alert(1)').catch((failure) => setAnswer(failure.message))}
        />
        <Button minor text="Restart" onPress={restartApp} />
      </Choices>

      <PlatformModal visible={modalVisible} animationType="slide" onRequestClose={() => setModalVisible(false)}>
        <View style={[styles.modal, { backgroundColor: surface1 }]}>
          <Heading level={2}>A modal</Heading>
          <Button text="Ask" onPress={() => Alert.alert('Still here?', 'Escape closes only this alert.')} />
          <Button text="Close" secondary onPress={() => setModalVisible(false)} />
        </View>
      </PlatformModal>
    </ScrollView>
  )
}

/**
 * Lays its buttons out in a row that wraps, so a group can grow without widening the page.
 */
function Choices({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Heading level={3}>{title}</Heading>
      <View style={styles.choices}>{children}</View>
    </View>
  )
}

/**
 * Has to be rendered below SafeAreaProvider, since it reads the insets.
 */
function PhoneFacts() {
  const { width, height, fontScale } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const appState = useAppState()
  const reachable = useReachability()
  const [stored, setStored] = useState('')

  // An effect may return only a cleanup function, and an async function returns a promise, so the
  // waiting is done in an inner function that is called without being awaited.
  useEffect(() => {
    const read = async () => {
      // Storage holds text, so the count is turned into a number and back. Number(null) is 0, so a
      // missing value read as null gives start 1, and a stored "4" gives start 5. It counts mounts
      // of this component, which can be more than the launches of the app.
      const starts = Number(await storage.get('@Gallery:starts')) + 1
      await storage.set('@Gallery:starts', String(starts))
      // Written only after the count, the device id and the first link have all been read; until
      // then this part of the line is empty. The id is cut to its first 8 characters to fit.
      setStored(`start ${starts}, id ${(await readUniqueDeviceId())?.slice(0, 8)}, link ${await getInitialURL()}`)
    }
    read()
  }, [])

  const { brand, model, systemName, systemVersion, appVersion, buildNumber } = deviceInfo
  return (
    <>
      <Text footnote>{`${brand} ${model}, ${systemName} ${systemVersion}, app ${appVersion} (${buildNumber})`}</Text>
      <Text footnote>{`${width} × ${height}, text × ${fontScale}, top ${insets.top}, bottom ${insets.bottom}`}</Text>
      <Text footnote>{`${appState}, internet ${reachable ?? 'unknown'}, ${stored}`}</Text>
    </>
  )
}

const styles = StyleSheet.create({
  page: { padding: platformMargin, gap: space(1) },
  section: { gap: space(1), marginTop: space(1) },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: space(1) },
  modal: { flex: 1, padding: platformMargin, gap: space(2), justifyContent: 'center' },
})
