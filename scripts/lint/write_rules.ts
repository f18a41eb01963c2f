// Every write says what happens if its answer is lost: so a request that changes something stands in the `send` of a
// write, or in a function that is only called there. The few files that may send elsewhere are named here.

/** Files and folders of `app/`, by why they need no `send`. */
export const exempt: Record<string, string[]> = {
  'Begins, keeps or ends the session and its connections.': [
    'core-services/live/',
    'core-services/session/access_token.ts',
    'core-services/session/contact_verification.ts',
    'core-services/tokens/',
    'features/notifications/push/push_gateway.ts',
    'features/sign-in/authentication/',
    'features/sign-in/six-digit-code/check_six_digit_code.ts',
  ],
  'Only asks, though by POST: sent twice, it changes nothing.': [
    'features/check-ins/data/choices_api.ts',
    'features/giving/service/deletability.ts',
    'features/giving/service/giving_reads.ts',
    'features/profile/editor/address/',
    'features/scheduling/message/message_reads.ts',
  ],
  'Goes on its own behind what the person does, and nobody waits for it.': [
    'core-services/monitoring/analytics_manager.ts',
    'features/notifications/push/notification_id.ts',
    'features/sermon-audio/episode_audio_api.ts',
  ],
  'A store whose work is called in a `send`, which a reader of texts can’t follow.': [
    'core-services/session/person_store.ts',
    'features/directory/directory_helper.ts',
    'features/profile/editor/custom-fields/field_values.ts',
    'features/profile/households/member_addition.ts',
  ],
}
