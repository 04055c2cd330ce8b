/*
 * Makes up the notifications that a world starts with, for a restaurant or for one group of a
 * person's. Small writers turn an index into content, and `listBack` adds the id, the status and
 * the time, counting back from the moment the world was born. Because ids are built from the
 * owner's id and the index, they stay the same however often a list is seeded.
 */
import { foundGroups } from '../feed/customGroups.ts';
import type { Person } from '../people/data.ts';
import { pick, randomFrom } from '../random.ts';
import { DAY, HOUR, MINUTE } from '../time.ts';
import type { World } from '../worlds.ts';
import type { Group, Notification } from './schemas.ts';

/** Older posts that everybody sees. */
const POSTS_FOR_ALL = [22201, 22103, 22068, 22035, 21991, 21985, 21904, 21870];

const colleagues = ['Amira Banerjee', 'Callum Doyle', 'Freya Hughes', 'Idris Cole', 'Hana Farrow'];
const routines = [
  'Line temperature check',
  'Opening checklist',
  'Cooking oil',
  'Closing checklist',
];

/**
 * What a writer supplies. The three fields left out are set by `listBack`, after the writer's own.
 */
type Content = Omit<Notification, 'notificationId' | 'status' | 'sentAtTimestamp'>;

const aboutRoutines = (storeId: number, index: number): Content => {
  const name = routines[index % routines.length] ?? '';
  // Every third one is missed, while the names go round in fours: index 3 is a missed “Closing
  // checklist”, index 4 a “Line temperature check” that is due.
  const isMissed = index % 3 === 0;
  return {
    storeId,
    senderName: 'Routines',
    title: isMissed ? 'Routine missed' : 'Routine due soon',
    message: isMissed ? `“${name}” was not submitted.` : `“${name}” is due in 30 minutes.`,
    notificationName: isMissed ? 'missedChecklist' : 'checklistReminder',
  };
};

function fromFeed(person: Person, index: number): Content {
  // Person 201 at index 5 gives 201005. Two people can't get the same number as long as an index
  // stays below 1000.
  const random = randomFrom(person.profile.id * 1000 + index);
  const name = pick(colleagues, random);
  const feedId = String(pick(POSTS_FOR_ALL, random));
  const common = {
    userName: person.userName,
    group: 'ACTIVITY_FEED',
    senderName: 'My Feed',
    iconUrl: '/icons/people.svg',
  } as const;
  // The first custom group with this person in it, or undefined. Without one, the invitations
  // below turn into the other kinds.
  const group = foundGroups().find(
    ({ type, members }) => type === 'CUSTOM' && members.includes(person.profile.velmoraId),
  );
  // Applies to indexes 3, 10, 17 and so on. It has to come before the checks by four: 17 % 4 is 1,
  // so index 17 would otherwise be a recognition.
  if (index % 7 === 3 && group) {
    return {
      ...common,
      notificationName: 'CUSTOM_GROUP_MEMBER_INVITATION',
      title: `{{name}} invited you to the group ${group.name}`,
      body: { name, customGroupId: String(group.id), customGroupName: group.name },
    };
  }
  if (index % 4 === 1) {
    return {
      ...common,
      notificationName: 'USER_RECOGNIZED',
      title: 'You were recognized by {{name}} 🎉',
      body: { name, feedId },
    };
  }
  // Remainders 0 and 3 end up as mentions. The key in `body` has to match the placeholder in the
  // title, hence `mentioner` here and `name` elsewhere.
  return index % 4 === 2
    ? {
        ...common,
        notificationName: 'AUTHOR_ANNOUNCE',
        title: '{{name}} published a new post',
        body: { name, feedId },
      }
    : {
        ...common,
        notificationName: 'USER_MENTION',
        title: '{{mentioner}} mentioned you in a post',
        body: { mentioner: name, feedId },
      };
}

/**
 * Counts the weeks down with the index: the nine that are seeded run from week 52 to week 44.
 */
const fromOthers = ({ userName }: Person, index: number): Content => ({
  userName,
  group: 'OTHER',
  senderName: 'Help desk',
  title: 'Planned maintenance',
  message: `Reports may load slowly on Sunday night, week ${52 - index}.`,
  notificationName: 'ANNOUNCEMENT',
});

/** So many, the newest first; the first one is unread. */
function listBack(
  world: World,
  count: number,
  step: number,
  write: (index: number) => Content,
  idOf: (index: number) => string,
): Notification[] {
  // Index 0 lies 20 minutes before the world's birth. With a step of 7 hours, index 2 lies 14
  // hours and 20 minutes before it.
  return Array.from({ length: count }, (_, index) => ({
    ...write(index),
    notificationId: idOf(index),
    status: index === 0 ? 'SENT' : 'SEEN',
    sentAtTimestamp: new Date(world.bornAt - 20 * MINUTE - index * step).toISOString(),
  }));
}

export const seedStore = (world: World, storeId: number) =>
  listBack(
    world,
    45,
    7 * HOUR,
    (index) => aboutRoutines(storeId, index),
    (index) => `s-${storeId}-${index}`,
  );

/**
 * The prefixes `f` and `o` keep the ids of a person's two groups apart, since both count from 0.
 */
export const seedPerson = (world: World, person: Person, group: Group) =>
  group === 'ACTIVITY_FEED'
    ? listBack(
        world,
        60,
        11 * HOUR,
        (index) => fromFeed(person, index),
        (index) => `f-${person.profile.id}-${index}`,
      )
    : // These have been read: nobody looks at what the help desk announced last week.
      listBack(
        world,
        9,
        7 * DAY,
        (index) => fromOthers(person, index),
        (index) => `o-${person.profile.id}-${index}`,
      ).map((one) => ({ ...one, status: 'SEEN' as const }));
