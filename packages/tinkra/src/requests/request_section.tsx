/*
 * Stacks the logging options above the URL overrides under one title; each part keeps its own
 * state.
 */
import { View } from 'react-native'
import { DevToolsSection } from '../ui/section'
import { RequestLogging } from './request_logging'
import { UrlOverrides } from './url_overrides'

export const RequestSection = () => (
  <DevToolsSection title="Request Settings">
    <View style={{ gap: 16 }}>
      <RequestLogging />
      <UrlOverrides />
    </View>
  </DevToolsSection>
)
