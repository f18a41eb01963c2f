import { useNavigation } from '@react-navigation/native'
import { TextLink } from 'brindo'
import { Component, type ReactNode, Suspense, useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { NewOpening } from '@/core-services/query-cache/opening'
import { isPassingFailure } from '@/core-services/requests/passing_failure'
import { onAppStateChange } from '@/platform/device/app_state'
import { blockMargin } from './block_looks'
import { ErrorState } from './error_state'

interface BlockBoundaryProps {
  /** Stands in while the block loads. */
  placeholder?: ReactNode
  children: ReactNode
}

/**
 * Keeps what a block waits for, or fails with, in the block's own place, so that the rest of the page stays. A failed
 * block tries again whenever the page is shown or drawn anew.
 */
export class BlockBoundary extends Component<BlockBoundaryProps, { error: unknown; since: number | undefined }> {
  override state = { error: undefined, since: undefined }

  static getDerivedStateFromError = (error: unknown) => ({ error: error ?? new Error('The block has failed') })

  override componentDidCatch(error: unknown) {
    LogManager.warn('published-pages', 'A block could not be shown', { error })
  }

  override componentDidUpdate({ children }: BlockBoundaryProps) {
    if (this.state.error && children !== this.props.children) this.tryAgain()
  }

  tryAgain = () => this.setState({ error: undefined, since: Date.now() })

  override render() {
    const { placeholder, children } = this.props
    const { error } = this.state
    if (error) return <FailedBlock error={error} onRetry={this.tryAgain} />
    return (
      <NewOpening since={this.state.since}>
        <Suspense fallback={placeholder}>{children}</Suspense>
      </NewOpening>
    )
  }
}

function FailedBlock({ error, onRetry }: { error: unknown; onRetry: () => void }) {
  const navigation = useNavigation()
  const onShownAgain = useEffectEvent(onRetry)
  useEffect(() => navigation.addListener('focus', () => onShownAgain()), [navigation])
  useEffect(() => onAppStateChange((state) => state === 'active' && onShownAgain()), [])
  return (
    <View style={styles.failed}>
      <ErrorState message="This part of the page can’t be shown right now." />
      {isPassingFailure(error) && <TextLink onPress={onRetry}>Try again</TextLink>}
    </View>
  )
}

const styles = StyleSheet.create({ failed: { alignItems: 'center', marginBottom: blockMargin } })
