// They bring a QR code and the list library along, which most screens of groups never show.
import { lazyView } from '@/ui-foundation/lazy_view'

export const AddMemberModal = lazyView(async () => (await import('../links/add_member_modal')).AddMemberModal)

export const FullGroupMembers = lazyView(async () => (await import('../members/full_group_members')).FullGroupMembers)
