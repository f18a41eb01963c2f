import { Skeleton, space } from 'brindo'
import { View } from 'react-native'

export const MyKirkwaySectionSkeleton = () => (
  <View testID="Section skeleton" style={{ marginBottom: space(2) }}>
    <Skeleton>
      <Skeleton.Rect width="100%" aspectRatio={2} />
    </Skeleton>
  </View>
)
