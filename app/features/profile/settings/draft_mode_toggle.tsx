import { platformMargin, space, Text } from 'brindo'
import { PublishingStore, usePublishingStoreMode } from '@/core-services/publishing/publishing_store'
import { ListSegment } from '@/ui-foundation/lists/list_segment'
import { SwitchRow } from '@/ui-foundation/lists/settings_rows'

/** For administrators of what the church publishes. */
export function DraftModeToggle() {
  const isDraft = usePublishingStoreMode() === 'draft'
  return (
    <>
      <ListSegment variant="no-surface" heading="Administrator tools">
        <SwitchRow
          text=" Draft preview mode"
          accessibilityLabel={`Switch to ${isDraft ? 'published' : 'draft'} mode`}
          value={isDraft}
          onValueChange={(isOn) => {
            PublishingStore.mode = isOn ? 'draft' : 'published'
          }}
        />
      </ListSegment>
      <Text footnote style={{ marginHorizontal: platformMargin, marginTop: space(1) }}>
        This setting is available because you are a Publishing Administrator in Corvane Publishing. When enabled, you'll
        see the draft version of content instead of the published pages that all congregants see.
      </Text>
    </>
  )
}
