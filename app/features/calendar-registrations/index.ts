// These bring the date library along: take them by `import()` only.
export { CalendarEventsBlock } from './blocks/calendar_events'
export { RegistrationsBlock } from './blocks/registrations'
