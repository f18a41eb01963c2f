import { Skeleton, space } from 'brindo'
import { View } from 'react-native'

/** As high as most sections are, so that little moves when they come. */
export const MyKirkwaySectionSkeleton = () => (
  <View testID="Section skeleton" style={{ marginBottom: space(2) }}>
    <Skeleton>
      <Skeleton.Rect width="100%" aspectRatio={1.3} />
    </Skeleton>
  </View>
)
