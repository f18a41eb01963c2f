import { Skeleton, space } from 'brindo'
import { View } from 'react-native'

/** As high as the card that comes mostly is: what stands below it may be there before, and under a finger. */
export const MyKirkwaySectionSkeleton = ({ height }: { height: number }) => (
  <View testID="Section skeleton" style={{ marginBottom: space(2) }}>
    <Skeleton>
      <Skeleton.Rect width="100%" height={height} />
    </Skeleton>
  </View>
)
