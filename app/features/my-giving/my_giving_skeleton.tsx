import { platformMargin, Skeleton, space, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'

export function MyGivingSkeleton() {
  const { legacySurface1 } = useTheme()
  return (
    <View testID="my-giving-skeleton" style={[styles.page, { backgroundColor: legacySurface1 }]}>
      <Skeleton>
        <Skeleton.Column gap={space(4)}>
          {Array.from({ length: 10 }, (_, group) => (
            <Skeleton.Column key={group}>
              <Skeleton.Rect width="33%" height={space(3)} />
              <Skeleton.Rect width="10%" height={space(2)} />
              <Skeleton.Rect width="33%" height={space(2)} />
            </Skeleton.Column>
          ))}
        </Skeleton.Column>
      </Skeleton>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', paddingHorizontal: platformMargin, paddingVertical: space(2) },
})
