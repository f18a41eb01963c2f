/*
 * Shows the ways the app tells people to wait, then a page sheet and a sheet of actions. Each
 * demonstration has its own state, so they can be tried in any order without disturbing each
 * other. The overlay and the page sheet change by a press, while the blocking modal goes away by a
 * timer.
 */
import { Button, platformMargin, Row, ScrollView, space, Text, useTheme } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { BottomSheet } from '@/platform/windows/bottom_sheet'
import { PlatformModal } from '@/platform/windows/modal'
import { LoadingModal } from '@/ui-foundation/loading_modal'
import { LottieLoader } from '@/ui-foundation/lottie_loader'
import { OverlayView } from '@/ui-foundation/overlay_view'

export function GalleryLoaders() {
  const { surface0 } = useTheme()
  // Starts as true so that the overlay is visible on arrival. The button only flips this value,
  // and its label names what the next press does: "Loaded" while loading, "Load again" after that.
  const [loading, setLoading] = useState(true)
  const [blocked, setBlocked] = useState(false)
  // Both the button inside the sheet and the sheet's own close request must set this to false,
  // because the sheet's visibility follows nothing else.
  const [sheetOpen, setSheetOpen] = useState(false)
  const [chosen, setChosen] = useState('nothing yet')

  // Sets the end of the wait together with its start, so the modal needs no control of its own to
  // disappear: it is hidden again 3000 milliseconds after the press.
  const block = () => {
    setBlocked(true)
    setTimeout(() => setBlocked(false), 3000)
  }
  const choose = () => {
    const options = ['Open', 'Share', 'Delete', 'Cancel']
    // A call without an index counts as 3, which is "Cancel", so that default has to move along if
    // the options are reordered. An index outside the list, such as -1, finds nothing and leaves
    // the text empty.
    BottomSheet.showBottomSheetWithOptions(options, 'A short list', 'of actions', 3, 2, (index = 3) =>
      setChosen(options[index] ?? ''),
    )
  }

  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(3) }}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-around' }}>
        <LottieLoader style={{ width: 136, height: 136 }} />
        <LottieLoader timed style={{ width: 136, height: 136 }} />
      </View>

      <View style={{ height: 200 }}>
        <OverlayView isVisible={loading}>
          <Row title="Walk in the hills" subtitle="Saturday, 9am" graphic={{ month: 'Mar', day: 24 }} />
        </OverlayView>
      </View>
      <Button
        text={loading ? 'Loaded' : 'Load again'}
        minor
        style={{ alignSelf: 'center' }}
        onPress={() => setLoading(!loading)}
      />

      <Button text="Block the app for 3 seconds" onPress={block} />
      <LoadingModal visible={blocked} />

      <Button text="Open a sheet" onPress={() => setSheetOpen(true)} />
      <PlatformModal
        visible={sheetOpen}
        animationType="slide"
        presentationStyle="pageSheet"
        onRequestClose={() => setSheetOpen(false)}
      >
        <View style={{ flex: 1, padding: platformMargin, backgroundColor: surface0 }}>
          <Text>Escape, the back button and a click beside it close this sheet.</Text>
          <Button text="Close" system onPress={() => setSheetOpen(false)} />
        </View>
      </PlatformModal>

      <Button text="Choose an action" onPress={choose} />
      <Text>Chosen: {chosen}</Text>
    </ScrollView>
  )
}
