import { spokenTabs, tabBarHeight } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAVPlayerIsVisible } from '@/app-shell/audio-player/av_player_context'
import { firstScreenAhead } from '@/core-services/app-state/first_screen_signal'
import { proposeVisit, useNavigationState } from '@/core-services/app-state/visit_port'
import { MOST_TABS } from '@/core-services/publishing/publishing_menu'
import { usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { AVMiniPlayer } from '@/features/sermon-audio'
import { useSafeAreaInsets, useWindowDimensions } from '@/platform/device/display'
import { DraftMode } from './draft_mode'
import { ImpersonationBanner } from './impersonation_banner'
import { useMenuItems } from './menu_hooks'
import { TabBarButton } from './tab_bar_button'
import { selectTab, showsTabs, visitOptionsForTab } from './tab_selection'

const SIDE_MARGINS = 30

/** The container tells of its screen only after the first picture. */
function routeAhead() {
  const name = firstScreenAhead()
  return name ? { name } : undefined
}

/** The church's menu below the signed-in screens, and above it what a person should know all the time. */
export function TabBar() {
  const { surface0, borderContrastLow } = useTheme()
  const { left, right, bottom } = useSafeAreaInsets()
  const mode = usePublishingStoreMode()
  const hasPlayer = useAVPlayerIsVisible()
  const navigation = useNavigationState()
  const tabs = useMenuItems().slice(0, MOST_TABS)
  const { selectedUri, isTabsOwnScreen } = selectTab(tabs, navigation.currentRoute ?? routeAhead())
  const hasTabs = showsTabs(navigation, isTabsOwnScreen)

  // The lowest of them reaches below the screen's lower edge.
  const aboveEdge = { paddingBottom: bottom }
  return (
    <View>
      <ImpersonationBanner style={!hasTabs && !hasPlayer && mode === 'published' && aboveEdge} />
      <DraftMode mode={mode} style={!hasTabs && !hasPlayer && aboveEdge} />
      <AVMiniPlayer style={!hasTabs && aboveEdge} />
      {hasTabs && (
        <View
          {...spokenTabs}
          style={[
            styles.tabs,
            { paddingLeft: left, paddingRight: right, backgroundColor: surface0, borderTopColor: borderContrastLow },
            aboveEdge,
          ]}
        >
          {tabs.map(({ position, uri, icon, label }) => (
            <Tab key={position} uri={uri} icon={icon} label={label} isSelected={uri === selectedUri} />
          ))}
        </View>
      )}
    </View>
  )
}

/** The bar is drawn anew with every change of the screens, a tab only when it looks different. */
const Tab = memo(function Tab(tab: { uri: string; icon: string; label: string; isSelected: boolean }) {
  const { width } = useWindowDimensions()
  return (
    <TabBarButton
      {...tab}
      onPress={() => proposeVisit(tab.uri, visitOptionsForTab(tab.uri, tab.isSelected))}
      style={{ width: (width - SIDE_MARGINS) / MOST_TABS, minHeight: tabBarHeight }}
    />
  )
})

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', justifyContent: 'space-evenly', borderTopWidth: 1 },
})
