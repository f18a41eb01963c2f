import { type ReactNode, useState } from 'react'
import { Modal } from '@/ui-foundation/modal/modal'
import { ModalHeader } from '@/ui-foundation/modal/modal_header'
import type { BlockoutDateIds } from '../services_api'
import { BlockoutContent } from './blockout_content'
import { SaveButton } from './form_parts'

interface BlockoutSheetProps {
  /** Without one it adds a blockout. */
  blockoutDate: BlockoutDateIds | undefined
  onClose: () => void
}

/** The editor as the content of a `Modal`. */
export function BlockoutSheet({ blockoutDate, onClose }: BlockoutSheetProps) {
  const [headerRight, setHeaderRight] = useState<ReactNode>(<SaveButton text={blockoutDate ? 'Save?' : 'Save'} />)
  return (
    <Modal.Content>
      <ModalHeader
        title={blockoutDate ? 'Edit blockout' : 'Add blockout'}
        closeModalHandler={onClose}
        headerRight={headerRight}
      />
      <BlockoutContent blockoutDate={blockoutDate} doneEditing={onClose} setHeaderRight={setHeaderRight} />
    </Modal.Content>
  )
}
