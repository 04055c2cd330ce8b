/*
 * Looks people up by user name in a record of deep copies, so changes to them leave the seeded
 * list untouched.
 */
import { heldInWorld, type World } from '../worlds.ts';
import { type Person, people as seededPeople } from './data.ts';

export const people = heldInWorld(() =>
  Object.fromEntries(seededPeople.map((person) => [person.userName, structuredClone(person)])),
);

export const findPerson = (world: World, userName: string): Person | undefined =>
  people(world)[userName];
