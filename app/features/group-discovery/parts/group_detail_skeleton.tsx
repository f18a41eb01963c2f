import { platformMargin, Skeleton, space } from 'brindo'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { PosterSkeleton } from '@/ui-foundation/headers/poster_skeleton'
import { Screen } from './screen'

type Graphic = 'circle' | 'square'

/** For a member a list with that graphic, or a text without one; for everybody else a group's public page. */
export function GroupDetailSkeleton({ member, graphic }: { member?: boolean; graphic?: Graphic | undefined }) {
  if (!member) return <PublicPageSkeleton />
  return (
    <Screen style={{ padding: platformMargin, overflow: 'hidden' }}>
      <Skeleton>
        <Section>{graphic ? <Rows count={9} graphic={graphic} /> : <Paragraph />}</Section>
      </Skeleton>
    </Screen>
  )
}

const PublicPageSkeleton = () => (
  <FixedHeaderView headerVisual={<PosterSkeleton />}>
    <Skeleton>
      <Skeleton.Rect width={172} height={32} />
    </Skeleton>
    <PublicSectionsSkeleton />
  </FixedHeaderView>
)

/** What a group's public page tells below its name. */
export const PublicSectionsSkeleton = () => (
  <View style={{ marginTop: space(3) }}>
    <Skeleton>
      <Skeleton.Column gap={space(3)}>
        <Skeleton.Row>
          <Skeleton.Rect width={88} height={25} />
          <Skeleton.Rect width={112} height={25} />
          <Skeleton.Rect width={112} height={25} />
        </Skeleton.Row>
        <Section>
          <Paragraph />
        </Section>
        <Section>
          <Rows count={3} graphic="square" />
          <Skeleton.Rect width={88} height={16} />
        </Section>
        <Section>
          <Skeleton.Row>
            <Skeleton.Circle size={40} />
            <Skeleton.Circle size={40} />
            <Skeleton.Circle size={40} />
          </Skeleton.Row>
          <Skeleton.Rect width={88} height={16} />
        </Section>
        <Section>
          <Rows count={2} graphic="square" />
        </Section>
      </Skeleton.Column>
    </Skeleton>
  </View>
)

const Section = ({ children }: { children: ReactNode }) => (
  <Skeleton.Column gap={space(2)}>
    <Skeleton.Rect width={96} height={20} />
    {children}
  </Skeleton.Column>
)

const Paragraph = () => (
  <Skeleton.Column>
    {[224, 192, 224, 192].map((width, line) => (
      <Skeleton.Rect key={line} width={width} height={16} />
    ))}
  </Skeleton.Column>
)

const Rows = ({ count, graphic }: { count: number; graphic: Graphic }) =>
  Array.from({ length: count }, (_, row) => (
    <Skeleton.Row key={row} gap={space(2)}>
      {graphic === 'circle' ? <Skeleton.Circle size={56} /> : <Skeleton.Rect width={56} height={56} />}
      <Skeleton.Column>
        <Skeleton.Rect width={192} height={16} />
        <Skeleton.Rect width={112} height={12} />
        <Skeleton.Rect width={128} height={12} />
      </Skeleton.Column>
    </Skeleton.Row>
  ))
