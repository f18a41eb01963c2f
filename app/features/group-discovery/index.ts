export { AttendanceReportPills } from './attendance/attendance_pills'
export { type Attendance, useGroupAttendancesAsync } from './attendance/attendance_reads'
export {
  type AttendancePill,
  attendanceState,
  formatEventDate,
  maxEventCount,
  membersPerPage,
} from './attendance/attendance_rules'
export { buildUrl, groupLink, idSegment, myGroupBaseUrl, myGroupUrl } from './data/addresses'
export { getChatGroupGraphId } from './data/chat_group_graph_id'
export { canTakeAttendance, eventTimeAttributes, instantOf, mergeEvents } from './data/event_rules'
export { GroupContext } from './data/group_context'
export { GroupContextProvider } from './data/group_context_provider'
export { myGroups, rereadMyGroups } from './data/group_reads'
export {
  fetchResourceLink,
  groupsRequest,
  groupsRequestAll,
  groupsRequestDelete,
  groupsRequestPatch,
  groupsRequestPost,
  withGroupsVersion,
} from './data/groups_requests'
export { keepChange } from './data/kept_changes'
export { backToGroup, goBack } from './data/leaving'
export { isVexoMessageForGroup } from './data/live_messages'
export type {
  Group,
  GroupEvent,
  Membership,
} from './data/records'
export { publicPageOf } from './data/slugs'
export { useEvents } from './data/use_events'
export { MyGroupsListItem } from './home/my_groups_list_item'
export { GenericConfidentialGroupCallout, LeaderConfidentialGroupCallout } from './parts/confidential_callouts'
export { EventDescription } from './parts/event_description'
export { EventRow } from './parts/event_row'
export { GroupDetailSkeleton } from './parts/group_detail_skeleton'
export { GroupHighlight } from './parts/group_highlight'
export { AddMemberModal, FullGroupMembers } from './parts/lazy_parts'
export { Screen } from './parts/screen'
export { FullGroupSortModal, SortButton, useDeferredSortBy } from './parts/sorting'
export { StackHeader } from './parts/stack_header'
export { useApplicationChanges } from './requests/application_api'
