import { space } from 'brindo'
import { StyleSheet } from 'react-native'

const icon = { fontSize: 14, width: 22, textAlign: 'center', marginRight: space(0.5) } as const

/** The three colours mean the same in every theme and every church. */
export const scheduleStyles = StyleSheet.create({
  pendingIcon: { ...icon, color: 'rgb(254, 191, 43)' },
  confirmedIcon: { ...icon, color: 'rgb(139, 191, 105)' },
  infoIcon: { ...icon, fontSize: 16, width: 24, marginRight: space(1) },
  input: {
    flex: 0,
    minHeight: 160,
    height: 'auto',
    borderWidth: 1,
    borderRadius: 4,
    paddingHorizontal: space(1),
    marginTop: space(1),
    textAlignVertical: 'top',
    alignItems: 'flex-start',
    justifyContent: 'flex-start',
  },
})
