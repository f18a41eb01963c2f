import { platformMargin, Skeleton, space, useTheme } from 'brindo'

const SectionTitle = () => <Skeleton.Rect width={224} height={20} marginTop={space(2)} />

export function EventIndexSkeleton() {
  const { surface0 } = useTheme()
  return (
    <Skeleton style={{ flex: 1, overflow: 'hidden', backgroundColor: surface0 }}>
      <Skeleton.Rect aspectRatio={16 / 9} borderRadius={0} />
      <Skeleton.Column gap={space(1.5)} padding={platformMargin}>
        <Skeleton.Rect width={224} height={24} />
        <Skeleton.Rect width={88} height={20} />
        <SectionTitle />
        <Skeleton.Paragraph lines={2} />
        <SectionTitle />
        <Skeleton.Rect aspectRatio={16 / 7} />
        <Skeleton.Paragraph lines={3} />
        <SectionTitle />
        <Skeleton.Paragraph lines={2} />
      </Skeleton.Column>
    </Skeleton>
  )
}
