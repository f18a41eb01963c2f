import { operatingSystem } from '../device/operating_system'
import { showActionSheetWithOptions } from './action_sheet'

/** The app's one way to offer a short list of actions. */
export const BottomSheet = {
  showBottomSheetWithOptions(
    options: string[],
    title: string | null | undefined,
    message: string | null | undefined,
    cancelIndex: number | undefined,
    destructiveIndex: number | number[] | null | undefined,
    callback: (index?: number) => void,
  ) {
    showActionSheetWithOptions(
      {
        options,
        ...(title && { title }),
        ...(message && { message }),
        ...(cancelIndex !== undefined && { cancelButtonIndex: cancelIndex }),
        // Android's own sheets mark nothing as destructive.
        ...(destructiveIndex != null && operatingSystem === 'ios' && { destructiveButtonIndex: destructiveIndex }),
      },
      callback,
    )
  },
}
