import { platformMargin, ScrollView, Skeleton, space, Text, useTheme } from 'brindo'
import { Suspense } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTitle } from '@/app-shell/hooks/use_title'
import type { ScreenProps } from '@/core-services/app-state/routes'
import { ReadAhead, reading } from '@/core-services/query-cache/read_ahead'
import { Loaded } from '@/ui-foundation/errors/loaded'
import { bold, Page } from '../screen_parts'
import { SkeletonPage } from '../skeleton_page'
import { MessageBody } from './message_body'
import { useMessage, useMessageHtml } from './message_reads'

/** One message that the church has sent to the person. */
export function ServicesMessage({ route }: ScreenProps<'ServicesMessage'>) {
  const id = route.params?.message_id ?? ''
  return (
    <Page>
      <Loaded key={id} what="this message" loading={<ServicesMessageSkeleton />}>
        <ReadAhead hooks={[reading(useMessageHtml, id)]} />
        <Letter id={id} />
      </Loaded>
    </Page>
  )
}

function Letter({ id }: { id: string }) {
  const { borderContrastHigh } = useTheme()
  const { from_name, subject } = useMessage(id)
  useTitle(subject ?? '')
  return (
    // The title doesn't wait for the body.
    <Suspense fallback={<ServicesMessageSkeleton />}>
      <ScrollView>
        <View style={[styles.block, styles.head, { borderBottomColor: borderContrastHigh }]}>
          <HeadLine label="From:" text={from_name} />
          <HeadLine label="Subject:" text={subject} />
        </View>
        <Body id={id} />
      </ScrollView>
    </Suspense>
  )
}

const Body = ({ id }: { id: string }) => (
  <View style={styles.block}>
    <MessageBody html={useMessageHtml(id)} />
  </View>
)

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

const styles = StyleSheet.create({
  block: { paddingHorizontal: platformMargin, paddingVertical: space(2) },
  head: { borderBottomWidth: StyleSheet.hairlineWidth },
  line: { flexDirection: 'row', gap: space(1) },
  lineText: { flex: 1 },
})
