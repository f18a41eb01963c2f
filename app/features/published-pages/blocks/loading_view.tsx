import { Skeleton, space } from 'brindo'

/** Stands in for the cards of a block. */
export const LoadingView = () => (
  <Skeleton>
    <Skeleton.Column gap={space(2)}>
      {[1, 2, 3].map((card) => (
        <Skeleton.Rect key={card} width="100%" aspectRatio={1.5} borderRadius={8} />
      ))}
    </Skeleton.Column>
  </Skeleton>
)
