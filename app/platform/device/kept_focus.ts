// Screen readers of phones go on at the same place of the screen.
export const useKeptFocus = (_isBusy: boolean) => ({})
export const usePassedFocus = useKeptFocus
