/*
 * Fills the churches with groups: a varied set at Grace, two plain groups at Riverside and one at
 * Harbor. At Grace the types, tags and shared meeting place are made first, because the groups
 * refer to them; then a local helper adds each group together with its leaders and members.
 * Members are looked up in the store by their names in the cast, so the people must have been
 * added before. Most groups at Grace exist to show one setting or combination of settings, such as
 * closed enrollment, a hidden address or a confidential list of members.
 */
import {
  addGroup,
  addGroupLocation,
  addGroupType,
  addMembership,
  addTags,
  type NewGroup,
} from '../areas/group-discovery/index.ts'
import { churchTime } from '../frame/church_time.ts'
import type { StoredRecord } from '../frame/record_store.ts'
import type { World } from '../frame/world.ts'
import { cast, groupIds, groupTypeIds } from './cast.ts'
import { addCrowd } from './crowd.ts'
import { grace, harbor, riverside } from './sample_churches.ts'

export function addSampleGroups(world: World): void {
  addGroupsOfGrace(world)
  // The rows are constant tuples, so that taking them apart below keeps a type for each position.
  const elsewhere = [
    [riverside, 'Home groups', 'Bankside Supper'],
    [riverside, 'Courses', 'First Steps'],
    [harbor, 'Crews', 'Early Risers'],
  ] as const
  for (const [church, typeName, name] of elsewhere) {
    // Each group gets a type of its own. The inner call runs first, and its new id goes straight
    // into the group.
    addGroup(world, { church, name, groupType: addGroupType(world, { church, name: typeName }).id })
  }
}

function addGroupsOfGrace(world: World): void {
  const church = grace
  // The names are checked against the keys of the cast, so a misspelled one doesn't compile. The
  // records come back in the order asked for.
  const people = (...names: (keyof typeof cast)[]) => names.map((name) => world.store.get('Person', cast[name]))
  const joined_at = churchTime(world, church, -300, '19:00')
  // Each entry in either list adds one membership, so a person belongs in one of them, not both.
  // Members get no role here and keep what addMembership gives them.
  const gather = (given: NewGroup, leaders: StoredRecord[], members: StoredRecord[]) => {
    const group = addGroup(world, given)
    for (const person of leaders) addMembership(world, group, person, { role: 'leader', joined_at })
    for (const person of members) addMembership(world, group, person, { joined_at })
  }

  // The types need their fixed ids before the last two groups name them. The other groups at Grace
  // name no type and leave the choice to addGroup.
  addTypesOfGrace(world)
  const days = ['Monday', 'Tuesday', 'Thursday', 'Saturday']
  const stages = ['Young adults', 'Parents', 'Seniors']
  // Both sets of tags end up in one flat list. Only Life stage is marked as multiple.
  const allTags = [
    ...addTags(world, { church, name: 'Day', tags: days }),
    ...addTags(world, { church, name: 'Life stage', tags: stages, multiple: true }),
  ]
  // Tags are found by name in either set, so a name must not occur in both. One that matches
  // nothing is dropped without an error, and the result follows the order of the full list, not
  // that of the arguments.
  const tagged = (...names: string[]) => allTags.filter(({ attributes }) => names.includes(String(attributes['name'])))
  // One record serves Alpha, Food & Faith, Online Prayer and Elders, so a change to it shows in
  // four groups.
  const hall = addGroupLocation(world, { church })
  // These are ids from the church samples and have to change along with them.
  const [lincolnPark, evanston] = ['421', '422']

  // The big group: two leaders, four named members and a crowd of 24 make thirty. Ann leads here,
  // while in Hikers and Recovery she is a plain member.
  gather(
    {
      id: groupIds.alpha,
      church,
      name: 'Alpha',
      schedule: 'Tuesdays 7pm',
      description: '<p>A meal, a short talk and room for every question about life and faith.</p>',
      location: hall,
      campuses: [lincolnPark],
      tags: tagged('Tuesday', 'Young adults'),
    },
    people('ann', 'ruth'),
    [...people('ben', 'dan', 'cleo', 'eli'), ...addCrowd(world, { church, size: 24 })],
  )
  // The one group with chat turned off. It has no location either.
  gather(
    {
      id: groupIds.hikers,
      church,
      name: 'Hikers',
      schedule: 'Saturdays 8am',
      chat_enabled: false,
      tags: tagged('Saturday'),
    },
    people('ben'),
    people('ann', 'emile', 'owen'),
  )
  // The list of members is confidential, and Ann is on it without being a leader, so her view is
  // that of an ordinary member.
  gather(
    {
      id: groupIds.recovery,
      church,
      name: 'Recovery',
      schedule: 'Mondays 6pm',
      members_are_confidential: true,
      tags: tagged('Monday'),
    },
    people('ruth'),
    people('ann', 'eva'),
  )
  gather(
    {
      id: groupIds.choir,
      church,
      name: 'Choir',
      schedule: 'Thursdays 7:30pm',
      enrollment_strategy: 'closed',
      tags: tagged('Thursday'),
    },
    people('marta'),
    people('june', 'prince'),
  )
  // Open signup, two campuses and three tags, two of them from Life stage. The description has
  // bold text inside its paragraph, which the others lack.
  gather(
    {
      id: groupIds.foodAndFaith,
      church,
      name: 'Food & Faith',
      schedule: 'Thursdays 6pm',
      description: '<p>We cook together, eat together and read a few verses over dessert. <b>Come hungry.</b></p>',
      enrollment_strategy: 'open_signup',
      location: hall,
      campuses: [lincolnPark, evanston],
      tags: tagged('Thursday', 'Young adults', 'Seniors'),
    },
    people('june', 'owen'),
    people('eva'),
  )
  // The place is approximate: its name hints at the area while the address field holds the word
  // hidden.
  gather(
    {
      id: groupIds.youngParents,
      church,
      name: 'Young Parents',
      schedule: 'Saturdays 10am',
      description: '<p>Coffee for the parents, a carpet full of toys for the children.</p>',
      location: addGroupLocation(world, {
        church,
        name: 'Near Lake Street',
        strategy: 'approximate',
        full_formatted_address: 'hidden',
      }),
      campuses: [evanston],
      tags: tagged('Saturday', 'Parents'),
    },
    people('marta'),
    people('emile'),
  )
  // The group meets online but still has the hall as its location, so location_type_preference is
  // what tells the two apart. It has one leader, no members and no way to contact them.
  gather(
    {
      id: groupIds.onlinePrayer,
      church,
      name: 'Online Prayer',
      schedule: 'Every morning at 7',
      enrollment_strategy: 'open_signup',
      location_type_preference: 'virtual',
      virtual_location_url: 'https://meet.example.com/morning-prayer',
      location: hall,
      can_contact: false,
    },
    people('owen'),
    [],
  )
  // The bare case: an empty header image, a hidden place, and no schedule, description or tags.
  gather(
    {
      id: groupIds.safeHarbor,
      church,
      name: 'Safe Harbor',
      header_image: {},
      location: addGroupLocation(world, {
        church,
        name: 'A private home',
        strategy: 'hidden',
        full_formatted_address: 'hidden',
      }),
    },
    people('june'),
    [],
  )
  // Not public, though Ruth and June belong to it like any other group.
  gather({ id: groupIds.elders, church, name: 'Elders', public: false, location: hall }, people('ruth'), people('june'))
  // This group and the next have no fixed id, so nothing can refer to them through groupIds. They
  // put one group each into Classes and Youth.
  gather(
    { church, name: 'Reading the Psalms', groupType: groupTypeIds.classes, schedule: 'Sundays 10am' },
    people('owen'),
    [],
  )
  gather(
    { church, name: 'High School Night', groupType: groupTypeIds.youth, schedule: 'Fridays 7pm' },
    people('marta'),
    [],
  )
}

function addTypesOfGrace(world: World): void {
  const church = grace
  addGroupType(world, {
    id: groupTypeIds.smallGroups,
    church,
    name: 'Small groups',
    description:
      '<p>Church is more than a Sunday morning. In a small group a handful of people meet every week, share a meal, read and pray, and look after each other. </p><p>There are groups all over the city and on nearly every day. You need not know anybody, and nobody will ask you to speak. Find one that fits, and come and see.</p>',
  })
  addGroupType(world, {
    id: groupTypeIds.classes,
    church,
    name: 'Classes',
    description: '<p>A few weeks on one subject.</p>',
  })
  addGroupType(world, { id: groupTypeIds.youth, church, name: 'Youth', description: '<p>For grades 6 to 12.</p>' })
  // No group here names this type. Its position is the only one set by hand.
  addGroupType(world, { id: groupTypeIds.other, church, name: 'Other', position: -1 })
}
