import { Alert } from '@/platform/windows/alert'

export const confirmRemoval = (title: string, question: string, remove: () => void) =>
  Alert.alert(title, question, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Remove', style: 'destructive', onPress: remove },
  ])
