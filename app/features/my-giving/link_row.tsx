import { Text } from 'brindo'
import { ListItem } from '@/ui-foundation/lists/list_item'

export const LinkRow = ({ text, glyph, onPress }: { text: string; glyph?: string; onPress: () => void }) => (
  <ListItem onPress={onPress}>
    {glyph && <ListItem.Icon name={glyph} />}
    <ListItem.Content>
      <Text>{text}</Text>
      <ListItem.PlatformDisclosure />
    </ListItem.Content>
  </ListItem>
)
