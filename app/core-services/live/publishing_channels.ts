const models = ['theme_settings', 'page', 'kirkway_app_menu', 'draft_mode'] as const

/** What a church changes about the app is told on a channel for each kind of record. */
export const publishingChannel = (organizationId: string, model: (typeof models)[number]) =>
  `organization-${organizationId}.publishing.kirkway.v2.events.${model}`

/** One token opens them all. */
export const publishingChannels = (organizationId: string) =>
  models.map((model) => publishingChannel(organizationId, model))
