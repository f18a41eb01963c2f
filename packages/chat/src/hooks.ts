// The door "chat/hooks". Inside the package, import the files. The app needs none of it.

export { useSubmitAgeCheck } from './gate/age_check'
export * from './gate/app_grants'
export * from './gate/current_person'
export * from './gate/organization'
export { useAnimatedMessageBackgroundColor } from './messages/pressed_background'
export { useMessageReactionToggle } from './messages/reaction_toggle'
export { useChatApiPaginator, useSuspensePaginator } from './service/cache/paged_reads'
export { useApiGet, useSuspenseGet } from './service/cache/single_reads'
export {
  useCanDisplayGroups,
  useCanDisplayGroupsGroups,
  useGroups,
  useGroupsGroups,
} from './service/conversations/chat_groups'
export { useApiClient } from './service/requests/api_client'
export { getRequestQueryKey } from './service/requests/request_args'
export * from './theme/derived_colors'
export * from './theme/font_scale'
export { useChatTheme, useChatTheme as useTheme } from './theme/theme_context'
