/** For recycling lists that load by pages. */
export const pagedList = { onEndReachedThreshold: 4, maintainVisibleContentPosition: { disabled: true } }
