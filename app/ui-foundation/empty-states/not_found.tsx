import { NavigationContext } from '@react-navigation/native'
import { Button, Heading, platformMargin, ScrollView, space, Text } from 'brindo'
import { useTheme } from 'brindo/theme-context'
import { useContext, useEffect } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { formatName, track } from '@/core-services/monitoring/product_analytics'
import { capitalizeFirstLetter } from '@/core-services/requests/utilities'
import { useCurrentOrganization } from '@/core-services/session/session_context'
import { SvgDrawing } from '@/platform/drawing/svg_drawing'
import { Alert } from '@/platform/windows/alert'
import { sendEmail } from '../contact/contact_links'
import { HeaderGradient } from '../headers/header_gradient'
import { balloonDrawing } from './balloon_drawing'

interface MissingThing {
  /** What kind of thing it is, such as "event". */
  type?: string | undefined
  /** Which one of its kind. */
  identifier?: string | number | undefined
}

export type NotFoundProps = MissingThing & { style?: StyleProp<ViewStyle> }

/** Takes the place of something that doesn't exist, or no longer. */
export function NotFound({ type = 'page', identifier = '', style }: NotFoundProps) {
  const theme = useTheme()
  const { contact_email: address, name = 'your church' } = useCurrentOrganization().attributes ?? {}
  useNotFoundEvent()

  const contact = () => {
    const tellAddress = () =>
      Alert.alert('Oops!', `There was a problem opening up your email client. Email address: ${address}`)
    sendEmail(address, tellAddress, {
      subject: `${capitalizeFirstLetter(type)} not found`,
      body: `The was an error trying to open this ${type}: ${identifier}`,
    })
  }
  return (
    <View style={[styles.page, { backgroundColor: theme.surface0 }, style]}>
      {/* In large letters it is higher than a small phone. */}
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <View style={styles.drawing}>
          <SvgDrawing svg={balloonDrawing(theme)} />
        </View>
        <Heading level={2} style={styles.centred}>
          We seem to have strayed off course
        </Heading>
        {address ? (
          <>
            <Text style={styles.centred}>If you believe there should be something here, please contact us at:</Text>
            <Button
              plain
              accessibilityRole="link"
              text={address}
              textStyle={{ color: theme.brand }}
              onPress={contact}
            />
            <Button text="Contact us" onPress={contact} />
          </>
        ) : (
          <Text style={styles.centred}>
            {`If you believe there should be something here, please reach out to ${name}.`}
          </Text>
        )}
      </ScrollView>
    </View>
  )
}

export function NotFoundWithHeader(missing: MissingThing) {
  const navigation = useContext(NavigationContext)
  useEffect(() => navigation?.setOptions({ headerBackground: () => <HeaderGradient /> }), [navigation])
  return (
    <View style={{ flex: 1 }}>
      <NotFound {...missing} style={{ paddingTop: 0 }} />
    </View>
  )
}

function useNotFoundEvent() {
  const navigation = useContext(NavigationContext)
  useEffect(() => {
    const route = navigation?.getState().routes.at(-1)
    if (route) track(`404 | ${formatName(route.name)}`, 'Not found', { ...route.params })
  }, [navigation])
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, flexShrink: 1, paddingTop: space(5) },
  content: { alignItems: 'center', gap: space(2), paddingBottom: space(2) },
  drawing: { width: '100%', height: 200 },
  centred: { textAlign: 'center', marginHorizontal: platformMargin },
})
