import { Text } from 'brindo'
import { Component, type ReactNode } from 'react'
import { LogManager } from '@/core-services/monitoring/log_manager'

/** A text that can't be drawn fails in its own place, and the screen around it stays. */
export class TextBoundary extends Component<{ html: string; children: ReactNode }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown) {
    LogManager.warn('html', 'A text could not be shown', { error })
  }

  override componentDidUpdate({ html }: { html: string }) {
    if (this.state.hasFailed && html !== this.props.html) this.setState({ hasFailed: false })
  }

  override render() {
    return this.state.hasFailed ? <Text footnote>This text can’t be shown.</Text> : this.props.children
  }
}
