/** What stands around the screens inside one of the person's groups. */
export const loadGroupGuard = async () => (await import('./data/group_context_provider')).GroupContextProvider
