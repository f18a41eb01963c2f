import { platformMargin, Skeleton, space } from 'brindo'

const Cards = () =>
  [0, 1, 2].map((card) => <Skeleton.Rect key={card} width="100%" aspectRatio={1.5} borderRadius={8} />)

export const GroupTypeCardsOnlySkeleton = () => (
  <Skeleton style={{ paddingHorizontal: platformMargin }}>
    <Skeleton.Column gap={space(2)}>
      <Cards />
    </Skeleton.Column>
  </Skeleton>
)

export const GroupTypeSkeleton = () => (
  <Skeleton style={{ padding: platformMargin }}>
    <Skeleton.Column gap={space(2)}>
      <Skeleton.Column>
        {[90, 80, 95, 80].map((width, line) => (
          <Skeleton.Rect key={line} width={`${width}%`} height={16} />
        ))}
      </Skeleton.Column>
      <Skeleton.Rect width="100%" height={44} />
      <Cards />
    </Skeleton.Column>
  </Skeleton>
)
