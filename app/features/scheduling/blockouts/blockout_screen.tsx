import { type ReactNode, useCallback, useEffect } from 'react'
import { type ScreenProps, useNavigation } from '@/core-services/app-state/routes'
import { useLeaveOnceSent } from '../screen_hooks'
import { Page } from '../screen_parts'
import type { BlockoutDateIds } from '../services_api'
import { BlockoutContent } from './blockout_content'
import { SaveButton } from './form_parts'

export function ServicesBlockoutScreen({ route }: ScreenProps<'ServicesBlockoutScreen'>) {
  // A link's query arrives as text, and names no date: whatever it says, that is a new blockout.
  const { id, blockoutId } = (route.params?.blockoutDateActivityGroup || undefined)?.blockoutDate ?? {}
  const blockoutDate = id && blockoutId ? { id, blockoutId } : undefined
  return <Editor key={`${blockoutId} ${id}`} blockoutDate={blockoutDate} />
}

function Editor({ blockoutDate }: { blockoutDate: BlockoutDateIds | undefined }) {
  const navigation = useNavigation()
  const { isSent, onSent } = useLeaveOnceSent()
  const setHeaderRight = useCallback(
    (button: ReactNode) => navigation.setOptions({ headerRight: () => button }),
    [navigation],
  )
  useEffect(() => setHeaderRight(<SaveButton text="" />), [setHeaderRight])
  return (
    <Page>
      <BlockoutContent
        blockoutDate={blockoutDate}
        doneEditing={onSent}
        isSent={isSent}
        setHeaderRight={setHeaderRight}
        enabledActionColor="white"
      />
    </Page>
  )
}
