import { Button, Heading, Skeleton, space, useTheme } from 'brindo'
import { type ReactNode, Suspense, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { LogManager } from '@/core-services/monitoring/log_manager'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import type { EventBlockAttributes } from './block_queries'

export interface BlockProps {
  attributes: EventBlockAttributes
}

interface BlockFrameProps extends BlockProps {
  /** Below the heading. */
  gap: number
  placeholder: ReactNode
  children: ReactNode
}

/** The heading, and below it the events once the church is known and they have come. */
export function BlockFrame({ attributes, gap, placeholder, children }: BlockFrameProps) {
  const { headline_enabled, headline, headline_alignment } = attributes
  const isChurchKnown = useCurrentOrganization().attributes !== undefined
  return (
    <View style={styles.block}>
      {headline_enabled && headline ? (
        <Heading level={3} style={[styles.heading, { marginBottom: gap, textAlign: headline_alignment ?? 'left' }]}>
          {headline}
        </Heading>
      ) : null}
      <Suspense fallback={placeholder}>{isChurchKnown ? children : placeholder}</Suspense>
    </View>
  )
}

export function useMissingZoneWarning(): void {
  const organization = useCurrentOrganization()
  useEffect(() => {
    if (organization.attributes && !organization.attributes['time_zone']) {
      LogManager.warn('CalendarEvents', 'No time zone set for current organization', { organization })
    }
  }, [organization])
}

export function ViewMoreButton({ attributes, text, onPress }: BlockProps & { text: string; onPress: () => void }) {
  const { brand } = useTheme()
  const side = attributes.headline_alignment
  return (
    <View style={{ alignItems: side === 'center' ? 'center' : side === 'right' ? 'flex-end' : 'flex-start' }}>
      <Button plain text={text} textStyle={{ fontWeight: '500', color: brand }} onPress={onPress} />
    </View>
  )
}

export const CardsSkeleton = ({ count }: { count: number }) => (
  <Skeleton>
    <Skeleton.Column gap={space(2)}>
      {Array.from({ length: count }, (_, index) => (
        <Skeleton.Rect key={index} aspectRatio={1.5} borderRadius={8} />
      ))}
    </Skeleton.Column>
  </Skeleton>
)

export const RowsSkeleton = () => (
  <Skeleton>
    <Skeleton.Column gap={space(3)} marginTop={space(4)}>
      {[1, 2].map((group) => (
        <Skeleton.Column key={group} gap={space(2)}>
          <Skeleton.Rect width="50%" height={16} />
          <Skeleton.Rect height={32} />
          <Skeleton.Rect height={32} />
        </Skeleton.Column>
      ))}
    </Skeleton.Column>
  </Skeleton>
)

const styles = StyleSheet.create({ block: { marginBottom: space(3) }, heading: { fontSize: 21, lineHeight: 26 } })
