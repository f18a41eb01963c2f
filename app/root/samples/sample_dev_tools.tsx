/*
 * Puts the sections of the developer tools on a screen, with a second route that prints its
 * parameters. Two themes meet here: the tools use their own, and the app's theme is rebuilt to
 * match it and handed down through context.
 */
import { useRoute } from '@react-navigation/native'
import { platformMargin, ScrollView, useTheme } from 'brindo'
import ThemeContext, { themeDark, themeLight } from 'brindo/theme-context'
import { type ReactNode, useState } from 'react'
import { DevTools } from 'tinkra'
import { useDevToolsTheme } from 'tinkra/theme'
import { Modal } from 'tinkra/ui'
import { EnvironmentSection, handleNavigate } from '../dev_tools'
import { SampleNavigator } from './sample_navigator'

export function SampleDevTools() {
  // The tools follow the phone, so what the app draws among them has to follow it too.
  const theme = { ...useTheme(), ...(useDevToolsTheme().name === 'dark' ? themeDark : themeLight) }
  // In the merged theme the later spread wins, so the dark or light values replace those of the
  // app, while fields that they lack are kept. The navigator has to be inside the context for its
  // screens to see the result.
  return (
    <ThemeContext value={theme}>
      <SampleNavigator screens={{ Tools, Parameters }} options={{ Parameters: { headerShown: true } }} />
    </ThemeContext>
  )
}

function Tools() {
  const [isModalOpen, setIsModalOpen] = useState(false)
  return (
    <Page>
      <EnvironmentSection />
      <DevTools.NavigationSection onNavigate={handleNavigate} />
      <DevTools.LogSection />
      <DevTools.RequestSection />
      <DevTools.StorageSection />
      <DevTools.Button secondary text="Open the modal" onPress={() => setIsModalOpen(true)} />
      <Modal title="A modal" visible={isModalOpen} onClose={() => setIsModalOpen(false)}>
        <Page>
          <DevTools.Text>The route “Parameters” shows what it is given.</DevTools.Text>
        </Page>
      </Modal>
    </Page>
  )
}

/**
 * Reads the route where it is rendered, so it works only as a screen of a navigator. Without
 * parameters JSON.stringify gives undefined, and the text stays empty.
 */
const Parameters = () => (
  <Page>
    <DevTools.Text>{JSON.stringify(useRoute().params)}</DevTools.Text>
  </Page>
)

/**
 * Takes its background from the theme of the tools, so the page and the content of the modal match
 * the sections drawn on them.
 */
function Page({ children }: { children: ReactNode }) {
  const { surface0 } = useDevToolsTheme()
  return (
    <ScrollView style={{ backgroundColor: surface0 }} contentContainerStyle={{ padding: platformMargin }}>
      {children}
    </ScrollView>
  )
}
