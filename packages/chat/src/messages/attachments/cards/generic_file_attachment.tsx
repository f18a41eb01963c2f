import { PlatformPressable } from '../../../display/buttons/platform_pressable'
import { Icon } from '../../../display/icon'
import { followLink } from '../../../host/web_addresses'
import { useChatTheme } from '../../../theme/theme_context'
import { tokens } from '../../../theme/tokens'
import { useInnerAction } from '../../inner_actions'
import { type FileCardProps, getAttachmentIconName, kindOf } from '../attachment'
import { AttachmentCard, AttachmentCardTitle } from './attachment_card'

export function GenericFileAttachment({ attachment, onMessageAttachmentLongPress }: FileCardProps) {
  const { url, contentType, filename } = attachment.attributes ?? {}
  const color = useChatTheme().colors.textColorDefaultPrimary
  useInnerAction(`Open ${filename}`, () => followLink(url))
  return (
    <PlatformPressable
      accessibilityRole="link"
      accessibilityHint={`Press to open ${kindOf(contentType)} in a browser. Long press for more options`}
      onPress={() => followLink(url)}
      onLongPress={() => onMessageAttachmentLongPress(attachment)}
    >
      <AttachmentCard>
        <Icon name={getAttachmentIconName(contentType)} size={tokens.fontSizeMd} color={color} />
        <AttachmentCardTitle>{filename}</AttachmentCardTitle>
      </AttachmentCard>
    </PlatformPressable>
  )
}
