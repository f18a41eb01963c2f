import type { ParamListBase, RouteProp } from '@react-navigation/native'
import { Heading, platformMargin, space, Text, useTheme } from 'brindo'
import { StyleSheet, View } from 'react-native'

/** Stands for every screen that the app doesn't have yet. */
export function PlaceholderScreen({ route }: { route: RouteProp<ParamListBase> }) {
  const { surface0 } = useTheme()
  const parameters = Object.entries(route.params ?? {})
  return (
    <View style={[styles.page, { backgroundColor: surface0 }]}>
      <Heading level={2}>{route.name}</Heading>
      <Text secondary>This screen doesn’t exist yet.</Text>
      {parameters.map(([name, value]) => (
        <Text key={name}>{`${name}: ${typeof value === 'string' ? value : JSON.stringify(value)}`}</Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: platformMargin, gap: space(1) },
})
