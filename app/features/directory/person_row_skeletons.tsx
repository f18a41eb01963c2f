import { Skeleton, space } from 'brindo'

/** Rows of a face beside two lines. */
export const PersonRowSkeletons = ({ count, secondLine }: { count: number; secondLine: `${number}%` }) => (
  <Skeleton.Column gap={space(2)}>
    {Array.from({ length: count }, (_, row) => (
      <Skeleton.Row key={row} gap={space(2)}>
        <Skeleton.Circle size={56} />
        <Skeleton.Column flex={1}>
          <Skeleton.Rect width="30%" height={16} />
          <Skeleton.Rect width={secondLine} height={16} />
        </Skeleton.Column>
      </Skeleton.Row>
    ))}
  </Skeleton.Column>
)
