import { Heading, Image, Row, space, Text } from 'brindo'
import { StyleSheet } from 'react-native'
import { placePhoneCall, sendEmail, sendTextMessage } from '@/ui-foundation/contact_links'
import { FixedHeaderView } from '@/ui-foundation/headers/fixed_header_view'
import { ShareButton } from '@/ui-foundation/headers/share_button'
import { StyledWebView } from '@/ui-foundation/html/styled_webview'
import { LocatorMap } from '@/ui-foundation/places/locator_map'
import { TouchableAddress } from '@/ui-foundation/places/touchable_address'
import { eventDescription } from './sample_html'
import { SampleNavigator } from './sample_navigator'
import { samplePicture } from './sample_picture'

export const EventSample = () => <SampleNavigator screens={{ Event }} />

const address = '12 Main St, #4, Springfield, IL 62701'
const place = { latitude: '39.7990', longitude: -89.644, name: 'Grace Church', address }

/** An event as people see it: poster, what the church has written, where it is and whom to ask. */
export function Event() {
  return (
    <FixedHeaderView
      name="A walk in the hills"
      headerVisual={<Image source={{ uri: samplePicture }} resizeMode="cover" style={StyleSheet.absoluteFill} />}
      headerRight={<ShareButton title="A walk in the hills" message="" url="https://grace.kirkway.com/events/42" />}
      contentContainerStyle={{ paddingBottom: 50 }}
    >
      <StyledWebView html={eventDescription} baseUrl="https://grace.kirkway.com/events/42" />
      <Heading level={3} style={styles.heading}>
        Where we start
      </Heading>
      <LocatorMap {...place} exact style={styles.map} />
      <TouchableAddress address={address} displayAddress="12 Main St, #4" name="Grace Church" />
      <Heading level={3} style={styles.heading}>
        Where we may end up
      </Heading>
      <LocatorMap {...place} style={styles.map} />
      <Heading level={3} style={styles.heading}>
        Questions?
      </Heading>
      <Row title="Write to Ann" onPress={() => sendEmail('ann@grace.example', undefined, { subject: 'The walk' })} />
      <Row title="Call Ann" onPress={() => placePhoneCall('+1 (555) 010 22')} />
      <Row title="Text Ann" onPress={() => sendTextMessage('+1 (555) 010 22')} />
      <Text footnote>Long press the address to open, copy or share it.</Text>
    </FixedHeaderView>
  )
}

const styles = StyleSheet.create({
  heading: { marginTop: space(3), marginBottom: space(1) },
  map: { borderRadius: 8, marginBottom: space(1) },
})
