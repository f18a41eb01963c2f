import { Loaded } from '@/ui-foundation/errors/loaded'
import { Modal } from '@/ui-foundation/modal/modal'
import { CountriesList } from './countries_list'

interface CountriesModalProps {
  show: boolean
  /** The code of the chosen country. */
  value: string | undefined
  onClose: () => void
  onSave: (code: string) => void
}

/** The row that holds the sheet hides while its new country loads: the sheet has to be on its way out first. */
const CLOSING_TIME = 100

export function CountriesModal({ show, value, onClose, onSave }: CountriesModalProps) {
  const select = (code: string) => {
    onClose()
    setTimeout(() => onSave(code), CLOSING_TIME)
  }
  return (
    <Modal visible={show} onClose={onClose}>
      <Modal.Content>
        <Modal.Header
          title="Country or region"
          hideBackButton
          headerRight={<Modal.HeaderDoneButton onPress={onClose}>Cancel</Modal.HeaderDoneButton>}
        />
        <Loaded what="the countries">
          <CountriesList value={value} onSelect={select} />
        </Loaded>
      </Modal.Content>
    </Modal>
  )
}
