import { Component, type ReactNode, useEffect, useEffectEvent } from 'react'
import { useChatNavigation } from '../routes/chat_routes'
import { retryFailedReads } from '../service/cache/failed_reads'
import { mayPass } from '../service/requests/response_error'
import { ChatBlankState } from './blank_state'
import { FailureState } from './no_rows'

interface Props {
  children: ReactNode
  onReset?: (() => void) | undefined
}

/** Anything can be thrown, `undefined` too. */
type State = { caught: { error: unknown } | undefined }

export default class ChatErrorBoundary extends Component<Props, State> {
  override state: State = { caught: undefined }

  static getDerivedStateFromError = (error: unknown): State => ({ caught: { error } })

  handleError = (error: unknown) => this.setState({ caught: { error } })

  reset = () => {
    this.props.onReset?.()
    this.setState({ caught: undefined })
  }

  override render() {
    const { caught } = this.state
    return caught ? <ErrorView error={caught.error} onGone={this.reset} /> : this.props.children
  }
}

export function ErrorView({ error, onGone }: { error: unknown; onGone?: () => void }) {
  const navigation = useChatNavigation()
  const letGo = () => {
    retryFailedReads()
    onGone?.()
  }
  const onRemoval = useEffectEvent(letGo)
  useEffect(() => () => onRemoval(), [])

  return (
    <FailureState error={error}>
      {onGone && mayPass(error) && <ChatBlankState.Button title="Try again" size="md" onPress={letGo} />}
      <ChatBlankState.Button title="Go back" size="md" accessibilityRole="link" onPress={() => navigation.goBack()} />
      <ChatBlankState.TextButton onPress={() => navigation.navigate('BugReport')}>
        Report a bug
      </ChatBlankState.TextButton>
    </FailureState>
  )
}
