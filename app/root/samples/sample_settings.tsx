/*
 * Lets the theme be chosen and shows at once what the choice does to texts, links and buttons.
 * ThemeProvider supplies the colours, the current choice and the setter, which Settings reads
 * through useTheme. The same Colors block is drawn twice, once under that provider and once under
 * LightThemeProvider, so the two can be compared.
 */
import { Button, Heading, LightThemeProvider, platformMargin, space, Text, TextLink, useTheme } from 'brindo'
import { THEMES, type ThemeChoice } from 'brindo/theme-context'
import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { HeaderGradient } from '@/ui-foundation/headers/header_gradient'
import { OptionListItem } from '@/ui-foundation/lists/option_list_item'
import { SetSystemBarsStyles } from '@/ui-foundation/system_bars_styles'
import { ThemeProvider } from '@/ui-foundation/theme/theme_provider'
import { SignedIn } from './signed_in'

/** The appearance setting, in the colours that the church publishes. */
export const SampleSettings = () => (
  <SignedIn>
    <ThemeProvider>
      <Settings />
    </ThemeProvider>
  </SignedIn>
)

/**
 * Stands apart from SampleSettings because useTheme reads the nearest provider above the component
 * that calls it. Called in SampleSettings itself, it would miss the ThemeProvider drawn there.
 */
function Settings() {
  const { surface0, selected, setUserPreference } = useTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }}>
      <SetSystemBarsStyles scenario="light" />
      <View style={{ height: 64 }}>
        <HeaderGradient>
          <Heading level={3} style={{ color: 'white' }}>
            Appearance
          </Heading>
        </HeaderGradient>
      </View>
      {Object.entries(THEMES).map(([choice, label]) => (
        <OptionListItem
          key={choice}
          name={label}
          selected={choice === selected}
          onPressItem={choice as ThemeChoice}
          onPress={setUserPreference}
        />
      ))}
      <Colors testID="follows-church">Follows the setting and the church</Colors>
      <LightThemeProvider>
        <Colors testID="always-light">Always light, as the sign-in screens</Colors>
      </LightThemeProvider>
    </ScrollView>
  )
}

/**
 * Calls useTheme itself rather than being handed colours, so its place in the tree decides how it
 * looks. Passing surface0 down from Settings would give the light block the background of the
 * chosen theme.
 */
function Colors({ testID, children }: { testID: string; children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <View testID={testID} style={{ padding: platformMargin, gap: space(2), backgroundColor: surface0 }}>
      <Text>{children}</Text>
      <TextLink>A link</TextLink>
      <Button text="A button" />
      <Button secondary text="Another button" />
    </View>
  )
}
