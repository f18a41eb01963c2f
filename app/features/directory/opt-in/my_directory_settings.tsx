import { Text } from 'brindo'
import { useEffect, useEffectEvent } from 'react'
import { ListItem } from '@/ui-foundation/lists/list_item'
import { useSheet } from '@/ui-foundation/modal/sheet'
import { OptInSheet } from './opt_in_sheet'

interface MyDirectorySettingsProps {
  /** The profile screen's. With the option "editDirectory" the sheet opens by itself. */
  route?: { params?: object | undefined } | undefined
}

/** The profile screen's row for people who are listed, and the sheet that it opens. */
export function MyDirectorySettings({ route }: MyDirectorySettingsProps) {
  const optIn = useSheet()

  const openForLink = useEffectEvent(() => {
    const params = route?.params
    if (params && 'option' in params && params.option === 'editDirectory') optIn.open()
  })
  useEffect(() => openForLink(), [])

  return (
    <>
      <ListItem onPress={() => optIn.open()}>
        <ListItem.Icon name="directory-o" />
        <ListItem.Content>
          <Text>Directory profile</Text>
          <ListItem.PlatformDisclosure />
        </ListItem.Content>
      </ListItem>
      <OptInSheet of={optIn} />
    </>
  )
}
