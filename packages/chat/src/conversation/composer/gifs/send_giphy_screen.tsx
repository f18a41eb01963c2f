import { CommonActions } from '@react-navigation/native'
import { phone } from 'brindo/host'
import { spokenPicture } from 'brindo/primitives'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { ChatBlankState } from '../../../display/blank_state'
import { Button } from '../../../display/buttons/button'
import { IconButton, type IconButtonProps } from '../../../display/buttons/icon_button'
import { TextButton } from '../../../display/buttons/text_button'
import { DefaultLoading } from '../../../display/default_loading'
import FormSheet, { getFormSheetScreenOptions } from '../../../display/form_sheet'
import { Image } from '../../../display/image'
import { Text } from '../../../display/text'
import { useMessageCreateOrUpdate } from '../../../messages/sending'
import { type ChatScreenProps, useChatNavigation } from '../../../routes/chat_routes'
import { useChatTheme } from '../../../theme/theme_context'
import { tokens } from '../../../theme/tokens'
import { useGiphy } from './gif_search'

export const SendGiphyScreenOptions = getFormSheetScreenOptions({
  headerTitle: 'Send Giphy',
  sheetAllowedDetents: [0.7, phone() === 'android' ? 0.94 : 1],
})

export function SendGiphyScreen({ route }: ChatScreenProps<'SendGiphy'>) {
  const { conversation_id, search_term, reply_root_id } = route.params
  const navigation = useChatNavigation()
  const { isSearching, result, nextResult, prevResult } = useGiphy(search_term)
  const { mutate } = useMessageCreateOrUpdate({ conversationId: conversation_id, replyRootId: reply_root_id })
  const maxWidth = useWindowDimensions().width - 24
  const close = () => navigation.goBack()

  function send(): void {
    // A second press finds the sheet gone.
    if (!result || !navigation.isFocused()) return
    mutate({ text: '', attachments: [result] })
    const opener = navigation.getState().routes.at(-2)
    if (opener) navigation.dispatch({ ...CommonActions.setParams({ clear_input: true }), source: opener.key })
    close()
  }

  if (!result)
    return (
      <FormSheet.Root contentStyle={styles.blank}>
        {isSearching ? <DefaultLoading /> : <NothingFound onClose={close} />}
      </FormSheet.Root>
    )
  return (
    <FormSheet.Root contentStyle={styles.content}>
      <Attribution />
      <View accessibilityRole="toolbar" style={styles.toolbar}>
        <PaginateButton name="general.leftArrow" accessibilityLabel="Previous Giphy" onPress={prevResult} />
        <PaginateButton name="general.rightArrow" accessibilityLabel="Next GIF" onPress={nextResult} />
        <View style={styles.end}>
          <TextButton accessibilityHint="Cancels the Giphy selection and closes this modal." onPress={close}>
            Cancel
          </TextButton>
          <Button
            title="Send"
            size="lg"
            accessibilityLabel="Send Giphy"
            accessibilityHint="Sends the selected Giphy as a message to the conversation."
            onPress={send}
          />
        </View>
      </View>
      <Image
        source={{ uri: result.thumb_url }}
        alt={result.title}
        wrapperStyle={[styles.square, { maxWidth }]}
        style={styles.gif}
      />
    </FormSheet.Root>
  )
}

const NothingFound = ({ onClose }: { onClose: () => void }) => (
  <ChatBlankState.Root>
    <ChatBlankState.Imagery name="general.bolt" />
    <ChatBlankState.Content>
      <ChatBlankState.Heading>No Giphys found</ChatBlankState.Heading>
      <ChatBlankState.Text>Try a different search term.</ChatBlankState.Text>
    </ChatBlankState.Content>
    <ChatBlankState.Button title="Close" onPress={onClose} />
  </ChatBlankState.Root>
)

function Attribution() {
  const backgroundColor = useChatTheme().colors.name === 'dark' ? tokens.colorNeutral68 : 'transparent'
  return (
    <View {...spokenPicture('Powered by Giphy')} style={[styles.attribution, { backgroundColor }]}>
      <Text allowFontScaling={false} style={styles.lettering}>
        Powered by Giphy
      </Text>
    </View>
  )
}

function PaginateButton(props: IconButtonProps) {
  const borderColor = useChatTheme().colors.interaction
  return (
    <IconButton appearance="interaction" maxFontSizeMultiplier={1} style={[styles.pill, { borderColor }]} {...props} />
  )
}

const styles = StyleSheet.create({
  blank: { height: 360 },
  content: { gap: 12, padding: 12, paddingTop: 24 },
  toolbar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 16, marginLeft: 'auto' },
  pill: { height: 28, paddingHorizontal: 14, borderWidth: 1, borderRadius: 16 },
  square: { width: '100%', aspectRatio: 1 },
  gif: { borderRadius: 8 },
  attribution: {
    width: 170,
    height: 20,
    borderRadius: 4,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  lettering: {
    color: tokens.colorNeutral24,
    fontSize: 13,
    fontWeight: 'bold',
    letterSpacing: 1,
    textTransform: 'uppercase',
  },
})
