export * from './framed_pages.ts'
export * from './live_protocols.ts'
export * from './local_service.ts'
export * from './tokens.ts'
