import { Icon, type InputProps } from 'brindo'
import { faintWhite, SearchField } from './search_field'

interface ChurchNameInputProps extends Pick<InputProps, 'onFocus' | 'onBlur'> {
  churchName: string
  setChurchName: (name: string) => void
  onSubmitEditing: () => void
}

export function ChurchNameInput({ churchName, setChurchName, onSubmitEditing, ...events }: ChurchNameInputProps) {
  const clear = () => {
    setChurchName('')
    onSubmitEditing()
  }
  return (
    <SearchField
      {...events}
      isFirst
      icon={<Icon name="general#search" size={16} style={{ color: churchName ? 'white' : faintWhite }} />}
      value={churchName}
      placeholder="Enter church name (optional)"
      onChangeText={setChurchName}
      onSubmitEditing={onSubmitEditing}
      onClear={clear}
    />
  )
}
