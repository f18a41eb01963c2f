// The operations of the giving service under one name, as `payments_helpers.ts` has those of the shared payments.
export * from './donation_requests'
export * from './giving_reads'
export * from './giving_writes'
