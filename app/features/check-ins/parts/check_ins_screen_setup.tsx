import { useTheme } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { ScreenFailure } from '@/ui-foundation/errors/failed_load'
import { CheckInsResourceProvider } from '../data/check_ins_resource'

export function Container({ children }: { children: ReactNode }) {
  const { surface0 } = useTheme()
  return <View style={{ flex: 1, backgroundColor: surface0 }}>{children}</View>
}

/** The frame of every screen. A failed read takes all inside it away: hold what people have chosen above it. */
export const CheckInsScreenSetup = ({ children }: { children: ReactNode }) => (
  <ErrorBoundary fallback={ScreenFailure}>
    <Container>
      <CheckInsResourceProvider>{children}</CheckInsResourceProvider>
    </Container>
  </ErrorBoundary>
)
