// The ids of the people, groups and teams of Grace Church on which all areas agree.

export const cast = {
  /** The Smith Household: Ann speaks for it, Cleo is 8 and in grade 3, Dan is 19 and has no e-mail address or photo. */
  ann: '1001',
  ben: '1002',
  cleo: '1003',
  dan: '1004',
  /** Another Ann Smith, without birthdate or household. */
  nan: '1005',
  /** An administrator, and the scheduler of the teams. */
  ruth: '1006',
  /** The Walker Household, to which Ben and Dan belong too: June is an administrator, Pia pending, Walt inactive. */
  june: '1007',
  pia: '1008',
  walt: '1009',
  /** The Jones children, 10 and 7. */
  eli: '1011',
  fay: '1012',
  /** Names that try sorting and initials: Émile Roux, Eva Roth, and Prince, who has no last name. */
  emile: '1013',
  eva: '1014',
  prince: '1015',
  /** Leaders of teams. Owen has no photo. */
  marta: '1016',
  owen: '1017',
}

export const householdIds = { smith: '501', walker: '502' }

export const groupTypeIds = { smallGroups: '1', classes: '2', youth: '3', other: '4' }

export const groupIds = {
  /** Ann and Ruth lead; 30 members, among them Ben, Dan, Cleo and Eli. */
  alpha: '7',
  /** Ben leads, Ann is a member; no chat. */
  hikers: '8',
  /** Confidential. Ruth leads, Ann is a member. */
  recovery: '9',
  /** Ann is in none of the rest. Closed. */
  choir: '10',
  /** Open sign-up, with events of all kinds. */
  foodAndFaith: '11',
  /** By request, with an area on the map. */
  youngParents: '12',
  onlinePrayer: '13',
  /** Its place is hidden. */
  safeHarbor: '14',
  /** Not public. Ruth leads. */
  elders: '15',
}

export const serviceTypeIds = { morning: '31', evening: '32' }

/** Ann is among the leaders of all three. She plays the drums in Worship, where Ben serves too, and is an usher. */
export const teamIds = { worship: '12', welcome: '13', kids: '14' }

/** Both on the first Sunday after today. */
export const planIds = { morning: '301', evening: '302' }
