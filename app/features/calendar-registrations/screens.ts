const signups = async () => (await import('./signups/registrations_index')).RegistrationsIndex
const signupEvent = async () => (await import('./signup-event/event_index')).EventIndex

/** By route name: the functions that load the screens. */
export const screens = {
  Calendar: async () => (await import('./calendar/calendar_index')).CalendarIndex,
  CalendarEventDetail: async () => (await import('./calendar-event/calendar_event_detail')).CalendarEventDetail,
  CalendarEventRequestForm: async () =>
    (await import('./web-pages/calendar_event_request_form')).CalendarEventRequestForm,
  Registrations: signups,
  RegistrationsEvents: signups,
  RegistrationsEventsFilterCampusCategory: signups,
  RegistrationsEventsFilterCategoryCampus: signups,
  RegistrationsEventsFilterJustCampus: signups,
  RegistrationsEventsFilterJustCategory: signups,
  RegistrationsEventIndex: signupEvent,
  RegistrationsSignupIndex: signupEvent,
  RegistrationsProfile: async () => (await import('./web-pages/my_registrations')).MyRegistrations,
  RegistrationWebview: async () => (await import('./web-pages/registration_webview')).RegistrationWebview,
}
