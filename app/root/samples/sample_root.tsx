/*
 * Shows either the list of samples or the one whose address is open, below a bar for choosing the
 * theme. The address and the theme choice are state of SampleRoot; the list changes the first
 * through open(), and the pages get the second through ThemeContext. Pages are loaded when they
 * are first drawn, with a spinner until then.
 */
import { Heading, platformMargin, ScrollView, Spinner, space, Text, TextLink, ToggleGroup, useTheme } from 'brindo'
import ThemeContext, { THEMES, type ThemeChoice, themeDark, themeLight } from 'brindo/theme-context'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useColorScheme } from '@/platform/device/color_scheme'
import { SafeAreaProvider } from '@/platform/device/display'
import { lazyView } from '@/ui-foundation/lazy_view'
import { samplePages } from './sample_pages'

/**
 * Made once for the module. Inside the component, each drawing would create new component types,
 * and React would mount the open page afresh and lose its state.
 */
const pages = Object.entries(samplePages).map(([name, { title, load }]) => ({
  address: `/samples/${name}`,
  title,
  Page: lazyView<object>(load, <Spinner style={{ margin: space(4) }} />),
}))

/** What the app is made of, page by page, in light and dark. */
export function SampleRoot() {
  // Where there is no location the address is undefined, which matches no page, so the list shows.
  const [address, setAddress] = useState(globalThis.location?.pathname)
  const [choice, setChoice] = useState<ThemeChoice>('match')
  const colorScheme = useColorScheme()
  const name = choice === 'match' ? colorScheme : choice
  // The spread comes first so that the fields below it win. selected keeps the choice and not its
  // outcome: with "match" on a dark system the colours are those of themeDark, while selected is
  // still "match".
  const theme = {
    ...(name === 'dark' ? themeDark : themeLight),
    selected: choice,
    colorScheme,
    setUserPreference: setChoice,
  } as const

  // replaceState changes the address without loading anything or adding to the history. It does
  // not make React draw either, so the state is set as well.
  const open = (wanted: string) => {
    globalThis.history?.replaceState(null, '', wanted)
    setAddress(wanted)
  }
  // The whole address must match: "/samples/forms" finds a page, while "/samples" and unknown
  // addresses lead to the list.
  const page = pages.find((candidate) => candidate.address === address)
  return (
    <SafeAreaProvider>
      <ThemeContext value={theme}>
        <View style={[styles.fill, { backgroundColor: theme.surface0 }]}>
          <View style={styles.bar}>
            {page ? <TextLink onPress={() => open('/samples')}>← All samples</TextLink> : <View />}
            <ToggleGroup
              buttonType="minor small"
              style={{ flexWrap: 'wrap' }}
              options={Object.entries(THEMES).map(([key, text]) => ({
                text: key === 'match' ? 'System' : text,
                selected: key === choice,
                // Object.entries types its keys as plain strings, hence the cast.
                onPress: () => setChoice(key as ThemeChoice),
              }))}
            />
          </View>
          {page ? <page.Page /> : <SampleList onOpen={open} />}
        </View>
      </ThemeContext>
    </SafeAreaProvider>
  )
}

function SampleList({ onOpen }: { onOpen: (address: string) => void }) {
  const { borderContrastLow } = useTheme()
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin }}>
      <Heading level={1}>Kirkway samples</Heading>
      <Text style={{ marginVertical: space(2) }}>Everything that screens are put together from.</Text>
      {pages.map(({ address, title }) => (
        <View key={address} style={{ borderTopWidth: 1, borderColor: borderContrastLow, paddingVertical: space(1.5) }}>
          <TextLink onPress={() => onOpen(address)}>{title}</TextLink>
        </View>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: platformMargin,
    paddingVertical: space(1),
  },
})
