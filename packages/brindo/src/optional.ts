/** Properties that a caller may leave out or have no value for. */
export type Optional<Properties> = { [Name in keyof Properties]?: Properties[Name] | undefined }
