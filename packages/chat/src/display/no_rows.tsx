import type { ReactNode } from 'react'
import { chatHost } from '../host/host'
import { ChatBlankState } from './blank_state'
import { DefaultLoading } from './default_loading'
import { errorTexts } from './error_texts'

/** Says what went wrong, above what can be done about it. */
export function FailureState({ error, children }: { error: unknown; children: ReactNode }) {
  const { heading, text } = errorTexts(error)
  chatHost().useSpokenLoading('failed')
  return (
    <ChatBlankState.Root>
      <ChatBlankState.Imagery name="people.noTextMessage" />
      <ChatBlankState.Content>
        <ChatBlankState.Heading>{heading}</ChatBlankState.Heading>
        <ChatBlankState.Text>{text}</ChatBlankState.Text>
      </ChatBlankState.Content>
      {children}
    </ChatBlankState.Root>
  )
}

export interface ListRead {
  isLoading: boolean
  isLoadingError: boolean
  error: unknown
  refetch: () => unknown
}

/** In place of rows. The children say that there are none, which is known only once everything has been read. */
export function NoRows({ reads, children }: { reads: ListRead[]; children: ReactNode }) {
  if (reads.some(({ isLoading }) => isLoading)) return <DefaultLoading />
  const failed = reads.filter(({ isLoadingError }) => isLoadingError)
  if (!failed[0]) return children
  const retry = () => {
    for (const { refetch } of failed) refetch()
  }
  return (
    <FailureState error={failed[0].error}>
      <ChatBlankState.Button title="Try again" size="md" onPress={retry} />
    </FailureState>
  )
}
