import { ImageAttachmentPreview, VideoAttachmentPreview } from '../display/attachment_previews'
import { Avatar, AvatarGroup } from '../display/avatars/avatar'
import { Icon } from '../display/icon'
import { Image } from '../display/image'
import { useChatTheme } from '../theme/theme_context'
import { brokenPicture, sampleAvatar, sampleAvatars, samplePicture } from './sample_data'
import { onPress, Row, ShowcaseGroup } from './showcase_parts'

const square = { width: 100, height: 100 }

export function ImageIconsSection() {
  const { colors } = useChatTheme()
  const [picture, broken] = [samplePicture(), brokenPicture()]
  const photo = { uri: picture, fileName: 'sunrise.jpg', onRemovePress: onPress }
  const video = { name: 'baptism.mp4', onRemovePress: onPress }
  return (
    <>
      <ShowcaseGroup
        title="Image"
        description="It shows a spinner until it has loaded. An empty alt hides it from screen readers."
      >
        <Row>
          <Image source={{ uri: broken }} alt="Mountain sunrise" style={square} />
          <Image source={{ uri: picture }} alt="Mountain sunrise" style={square} />
          <Image source={{ uri: picture }} alt="" style={square} />
        </Row>
      </ShowcaseGroup>
      <ShowcaseGroup
        title="ImageAttachmentPreview"
        description="In two sizes, loading or failed. Screen readers hear its fileName."
      >
        <Row>
          <ImageAttachmentPreview {...photo} size="sm" />
          <ImageAttachmentPreview {...photo} />
          <ImageAttachmentPreview {...photo} size="sm" loading hideRemoveButton />
          <ImageAttachmentPreview {...photo} loading hideRemoveButton />
          <ImageAttachmentPreview {...photo} size="sm" error />
          <ImageAttachmentPreview {...photo} error />
        </Row>
      </ShowcaseGroup>
      <ShowcaseGroup title="VideoAttachmentPreview" description="A name and perhaps a duration, loading or failed.">
        <Row>
          <VideoAttachmentPreview {...video} />
          <VideoAttachmentPreview {...video} duration="1:20" />
          <VideoAttachmentPreview {...video} loading hideRemoveButton />
          <VideoAttachmentPreview {...video} duration="1:20" error />
        </Row>
      </ShowcaseGroup>
      <ShowcaseGroup
        title="Avatar"
        description="In four sizes, with a dot for presence, and an icon where there is no picture."
      >
        <Row>
          <Avatar sourceUri={broken} />
          <Avatar sourceUri={sampleAvatar('js')} size="md" />
          <Avatar sourceUri={sampleAvatar()} />
        </Row>
        <Row>
          <Avatar sourceUri={broken} presence="offline" />
          <Avatar sourceUri={sampleAvatar('js')} size="md" presence="online" />
          <Avatar sourceUri={sampleAvatar()} presence="offline" />
        </Row>
        <Row>
          <Avatar sourceUri="" />
          <Avatar sourceUri="" size="md" />
          <Avatar sourceUri="" size="sm" />
          <Avatar sourceUri={broken} size="sm" showFallback fallbackIconName="general.star" />
        </Row>
      </ShowcaseGroup>
      <ShowcaseGroup title="AvatarGroup" description="Up to four pictures, under a spinner until all have loaded.">
        <Row>
          <AvatarGroup sourceUris={[broken]} />
          <AvatarGroup sourceUris={[broken, broken, ...sampleAvatars(2)]} />
          {[1, 2, 3, 4].map((count) => (
            <AvatarGroup key={count} sourceUris={sampleAvatars(count)} />
          ))}
        </Row>
        <Row>
          <AvatarGroup showFallback fallbackIconName="general.person" />
          <AvatarGroup showFallback fallbackIconName="people.noTextMessage" />
          <AvatarGroup showFallback fallbackIconName="general.star" size="md" />
          <AvatarGroup showFallback fallbackIconName="general.heart" size="sm" />
        </Row>
      </ShowcaseGroup>
      <ShowcaseGroup
        title="Icon"
        description="A missing icon is a grey circle. One with a font size follows the phone's text size."
      >
        <Row>
          <Icon name="missingIcon" size={20} />
          <Icon name="general.textMessage" size={20} />
          <Icon name="general.bell" size={20} color={colors.needsDesignPass} />
          <Icon name="kirkway.sort" style={{ fontSize: 20, color: colors.iconColorDefaultSecondary }} />
        </Row>
      </ShowcaseGroup>
    </>
  )
}
