import { NavigationContext } from '@react-navigation/native'
import { useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { useWindowDimensions } from '@/platform/device/display'
import { operatingSystem } from '@/platform/device/operating_system'
import { HeaderTitle } from '@/platform/navigation/header_parts'
import { HeaderRight } from '@/ui-foundation/headers/header_right'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import type { ScreenOptions } from '../../header_options'
import { type BridgeComponentProps, type BridgeMessage, useBridgeComponent } from './use_bridge_component'

interface HeaderRequest {
  title?: string
  right?: { type?: string; shareUrl?: string }
  hideBottomDrawer?: boolean
}

function PageTitle({ tintColor, children = '' }: { tintColor?: string; children?: string }) {
  const { width } = useWindowDimensions()
  const maxWidth = operatingSystem === 'android' ? width - 80 : width / 2
  return (
    <HeaderTitle {...(tintColor && { tintColor })} ellipsizeMode="tail" style={{ maxWidth }}>
      {children}
    </HeaderTitle>
  )
}

function PageButtons({ title = '', right }: HeaderRequest) {
  return (
    <View style={styles.right}>
      {right?.type === 'share' && <ShareButton title={title} subject={title} message="" url={right.shareUrl} />}
      {right?.type === 'default' && <HeaderRight />}
    </View>
  )
}

function screenOptionsFrom(data: BridgeMessage['data']): ScreenOptions {
  const request = data as HeaderRequest
  return {
    ...(typeof request.title === 'string' && { title: request.title }),
    headerTitle: (props) => <PageTitle {...props} />,
    headerRight: () => <PageButtons {...request} />,
    hideBottomDrawer: request.hideBottomDrawer === true,
  }
}

/** Lets a page change the header of its screen. The pages above the app have none of that kind. */
export function NativeNavigationOptions(props: BridgeComponentProps) {
  const navigation = useContext(NavigationContext)
  useBridgeComponent({ ...props, onReceive: ({ data }) => navigation?.setOptions(screenOptionsFrom(data)) })
  return null
}
NativeNavigationOptions.componentName = 'NativeNavigationOptions'

const styles = StyleSheet.create({
  right: { minWidth: 80, alignItems: 'flex-end' },
})
