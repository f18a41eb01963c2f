import { getRandomInt, platformMargin, Skeleton, space } from 'brindo'
import { StyleSheet, View } from 'react-native'

const ROWS = 8

function CheckinsSelectPeopleSkeleton() {
  const widths = Array.from({ length: ROWS }, () => getRandomInt(30, 50))
  return (
    <Skeleton>
      {widths.map((width, row) => (
        <Skeleton.Row key={row} gap={space(1.5)} paddingHorizontal={platformMargin} paddingVertical={space(2)}>
          <Skeleton.Circle size={24} />
          <Skeleton.Circle size={40} />
          <Skeleton.Rect width={`${width}%`} height={16} />
        </Skeleton.Row>
      ))}
    </Skeleton>
  )
}

export const GlobalLoading = () => (
  <View accessible role="progressbar" aria-label="Loading" style={styles.page}>
    <CheckinsSelectPeopleSkeleton />
  </View>
)

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } })
