import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { NoNetworkLine } from '@/app-shell/no-network/no_network_line'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { GlobalLoading } from './global_loading'

export function Container({ children }: { children: ReactNode }) {
  const { surface0 } = useTheme()
  return (
    <View style={{ flex: 1, backgroundColor: surface0 }}>
      <NoNetworkLine />
      {children}
    </View>
  )
}

/** The frame of every screen. A failed read takes all inside it away: hold what people have chosen above it. */
export const CheckInsScreenSetup = ({ children }: { children: ReactNode }) => (
  <Container>
    <Loaded loading={<GlobalLoading />}>{children}</Loaded>
  </Container>
)
