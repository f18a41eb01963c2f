import { GradientFill } from 'brindo/primitives'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useGradientColorMap } from '../../display/buttons/button_colors'
import { IconButton } from '../../display/buttons/icon_button'
import { PlatformPressable } from '../../display/buttons/platform_pressable'
import { Icon } from '../../display/icon'
import type { ImagePickerResult } from '../../host/adapter_kinds'
import { ImagePicker } from '../../host/adapters'
import { MAX_FONT_SIZE_MULTIPLIER } from '../../theme/constants'
import { useChatTheme } from '../../theme/theme_context'
import { tokens } from '../../theme/tokens'
import { LONGEST_SEARCH, useMessageForm } from './message_form_state'

const SIDE = 38

export function AttachmentPicker() {
  const { usingGiphy, isEditing, attachmentUploader } = useMessageForm()
  const { fillColorNeutral100Inverted: backgroundColor, borderColorDefaultBase: borderColor } = useChatTheme().colors
  const [isOpen, setIsOpen] = useState(false)
  if (usingGiphy || isEditing) return null

  function pickWith(open: () => Promise<ImagePickerResult>): void {
    setIsOpen(false)
    attachmentUploader.pick(open)
  }
  const option = {
    size: 'lg',
    maxFontSizeMultiplier: MAX_FONT_SIZE_MULTIPLIER,
    style: [styles.option, { backgroundColor, borderColor }],
  } as const
  return (
    <View>
      <IconButton
        size="lg"
        name="general.paperclip"
        accessibilityLabel="File Menu"
        accessibilityHint="Opens options to attach or take a photo"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.tool}
      />
      {isOpen && (
        <View style={styles.menu}>
          <IconButton
            {...option}
            name="chat.camera"
            accessibilityLabel="Take a photo"
            accessibilityHint="Opens your camera"
            onPress={() => pickWith(ImagePicker.openCameraAsync)}
          />
          <IconButton
            {...option}
            name="kirkway.photosIos"
            accessibilityLabel="Choose a photo"
            accessibilityHint="Opens your photo gallery"
            onPress={() => pickWith(ImagePicker.openImageLibraryAsync)}
          />
        </View>
      )}
    </View>
  )
}

const gifSwitches = {
  on: {
    name: 'general.bolt',
    accessibilityLabel: 'Search Giphy',
    accessibilityHint: 'Changes input into a search field for finding Giphys',
  },
  off: {
    name: 'general.xCircle',
    accessibilityLabel: 'Exit Giphy Search',
    accessibilityHint: 'Changes input back to a text field for sending messages',
  },
}

export function Commands() {
  const { text, canGiphy, usingGiphy, setUsingGiphy } = useMessageForm()
  if (!canGiphy) return null
  return (
    <IconButton
      size="lg"
      {...gifSwitches[usingGiphy ? 'off' : 'on']}
      disabled={!usingGiphy && text.length > LONGEST_SEARCH}
      onPress={() => setUsingGiphy(!usingGiphy)}
      style={styles.tool}
    />
  )
}

const modes = {
  giphy: { label: 'Search Giphy', icon: 'general.search' },
  editing: { label: 'Save changes', icon: 'general.check' },
  send: { label: 'Send message', icon: 'general.upArrow' },
}

export function SubmitButton() {
  const { onSubmit, disabled, usingGiphy, isEditing } = useMessageForm()
  const { iconColorDefaultDisabled } = useChatTheme().colors
  const gradient = useGradientColorMap()[disabled ? 'disabled' : 'interaction']
  const { label, icon } = modes[usingGiphy ? 'giphy' : isEditing ? 'editing' : 'send']
  return (
    <PlatformPressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={4}
      disabled={disabled}
      onPress={onSubmit}
    >
      <GradientFill colors={gradient} style={styles.submit}>
        <Icon name={icon} size={16} color={disabled ? iconColorDefaultDisabled : tokens.colorNeutral100White} />
      </GradientFill>
    </PlatformPressable>
  )
}

const styles = StyleSheet.create({
  tool: { height: SIDE, minWidth: 28, marginRight: 8 },
  menu: { position: 'absolute', bottom: SIDE + 16, left: -4, gap: 12 },
  option: { width: 44, height: 44, borderRadius: 22, borderWidth: 1, boxShadow: '0 2px 4px rgba(0, 0, 0, 0.2)' },
  submit: { width: SIDE, height: SIDE, borderRadius: SIDE / 2, alignItems: 'center', justifyContent: 'center' },
})
