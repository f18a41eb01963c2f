import { HeaderHeightContext } from '@react-navigation/elements'
import { NavigationProvider, useTheme } from '@react-navigation/native'
import { createContext, useContext, useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { BrowserHeader, type StackScreen, titleOf } from './browser_header'
import { useHeaderSize } from './header_height'

/** True below another header and inside a sheet: a header there leaves no room for the status bar. */
export const ClearOfStatusBar = createContext(false)

/** One screen of a stack, below its header. */
export function BrowserScreen({ screen, below }: { screen: StackScreen; below: StackScreen | undefined }) {
  const { route, navigation, options } = screen
  const { header, headerShown = true, headerTransparent, contentStyle } = options
  const { colors } = useTheme()
  const isClear = useContext(ClearOfStatusBar)
  const outerHeight = useContext(HeaderHeightContext) ?? 0
  const usual = useHeaderSize()
  const statusBar = isClear ? 0 : usual.statusBar
  // Only a screen's own header is measured: that costs a second drawing.
  const [measured, setMeasured] = useState<number>()
  const measure = ({ nativeEvent }: LayoutChangeEvent) => setMeasured(nativeEvent.layout.height)
  const height = (header ? measured : undefined) ?? usual.bar + statusBar

  return (
    <HeaderHeightContext value={headerShown ? height : outerHeight}>
      {headerShown && (
        <NavigationProvider route={route} navigation={navigation}>
          <View style={[styles.header, headerTransparent && styles.floating]}>
            {header ? (
              <View onLayout={measure}>
                {header({
                  route,
                  navigation,
                  options,
                  ...(below && { back: { title: titleOf(below), href: undefined } }),
                })}
              </View>
            ) : (
              <BrowserHeader screen={screen} below={below} bar={usual.bar} statusBar={statusBar} />
            )}
          </View>
        </NavigationProvider>
      )}
      <View testID="screen-content" style={[styles.content, { backgroundColor: colors.background }, contentStyle]}>
        <ClearOfStatusBar value={isClear || headerShown}>{screen.render()}</ClearOfStatusBar>
      </View>
    </HeaderHeightContext>
  )
}

const styles = StyleSheet.create({
  header: { zIndex: 1 },
  floating: { position: 'absolute', top: 0, left: 0, right: 0 },
  content: { flex: 1 },
})
