import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { NoNetworkLine } from '@/app-shell/no-network/no_network_line'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { ScreenFailure } from '@/ui-foundation/errors/failed_load'
import { CheckInsResourceProvider } from '../data/check_ins_resource'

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
    <ErrorBoundary fallback={ScreenFailure}>
      <CheckInsResourceProvider>{children}</CheckInsResourceProvider>
    </ErrorBoundary>
  </Container>
)
