import { platformMargin, Skeleton, space, Text, useTheme } from 'brindo'
import { Suspense, useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { ErrorBoundary } from '@/ui-foundation/errors/error_boundary'
import { RefreshPrompt } from '@/ui-foundation/errors/refresh_prompt'
import { bold, Page } from '../screen_parts'
import { SkeletonPage } from '../skeleton_page'
import { MessageBody } from './message_body'
import { forgetMessage, type Message, useMessage, useMessageHtml } from './message_reads'

/** One message that the church has sent to the person. */
export function ServicesMessage({ route }: ScreenProps<'ServicesMessage'>) {
  const id = route.params?.message_id ?? ''
  const [attempt, setAttempt] = useState(0)
  // A new boundary in place of its own retry, which would have every other screen read anew too.
  const Failed = useCallback(() => {
    const refetchAll = () => forgetMessage(id).then(() => setAttempt((count) => count + 1))
    return <MessageFailed onRefresh={refetchAll} />
  }, [id])
  return (
    <Page>
      <ErrorBoundary key={`${id} ${attempt}`} fallback={Failed}>
        <Suspense fallback={<ServicesMessageSkeleton />}>
          <Loaded id={id} />
        </Suspense>
      </ErrorBoundary>
    </Page>
  )
}

/** The title doesn't wait for the body. */
function Loaded({ id }: { id: string }) {
  const message = useMessage(id)
  const title = message?.subject ?? ''
  useTitle(title)
  return (
    <Suspense fallback={<ServicesMessageSkeleton />}>
      <Letter id={id} message={message} />
    </Suspense>
  )
}

function Letter({ id, message }: { id: string; message: Message | undefined }) {
  const { borderContrastHigh } = useTheme()
  const body = useMessageHtml(id)
  if (!message || !body) return null
  return (
    <ScrollView>
      <View style={[styles.block, styles.head, { borderBottomColor: borderContrastHigh }]}>
        <HeadLine label="From:" text={message.from_name} />
        <HeadLine label="Subject:" text={message.subject} />
      </View>
      <View style={styles.block}>
        <MessageBody html={body.html ?? ''} />
      </View>
    </ScrollView>
  )
}

const HeadLine = ({ label, text }: { label: string; text: string | null }) => (
  <View style={styles.line}>
    <Text style={bold}>{label}</Text>
    <Text style={styles.lineText}>{text}</Text>
  </View>
)

const ServicesMessageSkeleton = () => (
  <SkeletonPage gap={space(2)}>
    <Skeleton.Rect height={16} width="60%" />
    <Skeleton.Rect height={16} width="60%" />
    <Skeleton.Rect width="90%" aspectRatio={16 / 9} />
  </SkeletonPage>
)

const MessageFailed = ({ onRefresh }: { onRefresh: () => void }) => (
  <RefreshPrompt
    message="There was a problem loading this message. Please refresh to try again."
    onRefresh={onRefresh}
  />
)

const styles = StyleSheet.create({
  block: { paddingHorizontal: platformMargin, paddingVertical: space(2) },
  head: { borderBottomWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', gap: space(1) },
  lineText: { flex: 1 },
})
