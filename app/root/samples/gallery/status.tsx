/*
 * Shows the status banners in their four kinds, the status icons in different sizes, and a short
 * form built from inline inputs. Only the info banner and the form hold state, and they hold it
 * apart, so typing does not render the banners again.
 */
import { platformMargin, ScrollView, space } from 'brindo'
import { useState } from 'react'
import { View } from 'react-native'
import { FormRow, Label, MultiLineInput, SingleLineInput } from '@/ui-foundation/inputs/inline_form_elements'
import {
  ErrorStatusBanner,
  InfoStatusBanner,
  StatusBannerContent,
  StatusBannerDismiss,
  StatusBannerLink,
  StatusBannerText,
  SuccessStatusBanner,
  WarningStatusBanner,
} from '@/ui-foundation/status_banner'
import { StatusIcon } from '@/ui-foundation/status_icon'

/**
 * Lets the links in the banners be pressed without leading anywhere.
 */
const press = () => {}

export function GalleryStatus() {
  // Goes from false to true and is not set back, so the dismissed banner stays away until the
  // screen is mounted anew.
  const [isDismissed, setIsDismissed] = useState(false)
  // The banners also show different ways of nesting: a link inside the running text, a link beside
  // it, and a text placed directly in the banner without a content wrapper. The explicit space
  // before the first link is needed because JSX drops the line break there. The dismissible banner
  // is taken out of the tree, not hidden, so it leaves no gap behind.
  return (
    <ScrollView contentContainerStyle={{ padding: platformMargin, gap: space(2) }}>
      <WarningStatusBanner>
        <StatusBannerContent>
          <StatusBannerText>
            Your group is too large to email everyone.{' '}
            <StatusBannerLink onPress={press}>Use People Lists</StatusBannerLink> to send larger emails.
          </StatusBannerText>
        </StatusBannerContent>
      </WarningStatusBanner>
      <ErrorStatusBanner iconSize={12}>
        <StatusBannerContent>
          <StatusBannerText style={{ color: 'blue' }}>The room is taken at that time.</StatusBannerText>
          <StatusBannerLink onPress={press}>Choose another one</StatusBannerLink>
        </StatusBannerContent>
      </ErrorStatusBanner>
      <SuccessStatusBanner>
        <StatusBannerText>You are signed up.</StatusBannerText>
      </SuccessStatusBanner>
      {!isDismissed && (
        <InfoStatusBanner>
          <StatusBannerContent>
            <StatusBannerText>Select up through 500 members below.</StatusBannerText>
          </StatusBannerContent>
          <StatusBannerDismiss onPress={() => setIsDismissed(true)} />
        </InfoStatusBanner>
      )}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space(2) }}>
        <StatusIcon type="default" name="bookmark" iconSize={8} />
        <StatusIcon type="success" name="general#check" iconSize={8} />
        <StatusIcon type="error" name="general#x" iconSize={10} />
        <StatusIcon type="warning" name="general#question" iconSize={16} />
        <StatusIcon type="info" name="general#outlined-info-circle" iconSize={24} />
      </View>
      <Form />
    </ScrollView>
  )
}

/**
 * Both inputs are controlled: each shows what its state holds, and each change goes through the
 * setter before it appears.
 */
function Form() {
  // Starts as an empty text and not as undefined, so the placeholder shows while the input is
  // controlled from the first render.
  const [subject, setSubject] = useState('')
  const [message, setMessage] = useState('')
  return (
    <View>
      <FormRow>
        <Label>To everybody in the group</Label>
      </FormRow>
      <FormRow>
        <SingleLineInput label="Subject" placeholder="What is it about?" value={subject} onChangeText={setSubject} />
      </FormRow>
      <FormRow>
        <MultiLineInput label="Message" placeholder="Write something" value={message} onChangeText={setMessage} />
      </FormRow>
    </View>
  )
}
