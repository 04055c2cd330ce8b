import { randomUUID } from 'node:crypto';
import { Refusal } from '../http.ts';
import type { Person } from '../people/data.ts';
import { findPerson, people } from '../people/held.ts';
import { findRestaurant, runningShift } from '../restaurants/held.ts';
import { heldInWorld, type World } from '../worlds.ts';
import type { Arrival, Group, Notification } from './schemas.ts';
import { seedPerson, seedStore } from './seeds.ts';

type Device = {
  velmoraId: string;
  endpointArn: string;
  /** Whether a page listens there: one that has just closed may still seem to. */
  isOpen: boolean;
  /** What was sent while nobody listened. */
  waiting: Record<string, string>[];
};

export const notifications = heldInWorld(() => ({
  /** By whose they are, newest first: "1101", "mia.hartley ACTIVITY_FEED". */
  lists: {} as Record<string, Notification[]>,
  /** Where push messages go, by the device's own id. */
  devices: {} as Record<string, Device>,
}));

const listOf = (world: World, key: string, seed: () => Notification[]) =>
  (notifications(world).lists[key] ??= seed());

export const ofStore = (world: World, storeId: number) =>
  listOf(world, String(storeId), () => seedStore(world, storeId));

export const ofPerson = (world: World, person: Person, group: Group) =>
  listOf(world, `${person.userName} ${group}`, () => seedPerson(world, person, group));

type Send = (data: Record<string, string>) => void;
/** Pages that are open, by their device. */
const listeners = heldInWorld(() => new Map<string, Send>());

function send(world: World, velmoraId: string, data: Record<string, string>) {
  for (const [deviceId, device] of Object.entries(notifications(world).devices)) {
    if (device.velmoraId !== velmoraId) continue;
    const tell = listeners(world).get(deviceId);
    if (tell) tell(data);
    else device.waiting.push(data);
  }
}

const setOpen = (world: World, deviceId: string) => {
  const device = notifications(world).devices[deviceId];
  if (device) device.isOpen = listeners(world).has(deviceId);
};

/** From now on this person's messages go to the device. */
export function register(world: World, deviceId: string, velmoraId: string) {
  const { devices } = notifications(world);
  const endpointArn = devices[deviceId]?.endpointArn ?? `endpoint/${randomUUID()}`;
  devices[deviceId] = { endpointArn, velmoraId, isOpen: false, waiting: [] };
  setOpen(world, deviceId);
  return endpointArn;
}

/** Also hands over what came before. Returns the end. */
export function listen(world: World, deviceId: string, tell: Send) {
  listeners(world).set(deviceId, tell);
  setOpen(world, deviceId);
  const device = notifications(world).devices[deviceId];
  for (const data of device?.waiting.splice(0) ?? []) tell(data);
  return () => {
    if (listeners(world).get(deviceId) === tell) listeners(world).delete(deviceId);
    setOpen(world, deviceId);
  };
}

/** Whoever signs in there next isn't told what was for somebody else. */
export function forgetDevice(world: World, endpointArn?: string) {
  const { devices } = notifications(world);
  for (const [deviceId, device] of Object.entries(devices)) {
    if (device.endpointArn === endpointArn) delete devices[deviceId];
  }
}

/** Who is meant: a person, or the leader of the restaurant's shift. */
function findRecipient(world: World, to: Arrival['to']): Person | undefined {
  if (typeof to === 'number') {
    const leader = runningShift(world, findRestaurant(world, to))?.userId;
    return Object.values(people(world)).find(({ profile }) => profile.id === leader);
  }
  const person = findPerson(world, to);
  if (!person) throw new Refusal(404, `There is nobody called ${to}.`);
  return person;
}

/** Keeps the notification and sends it to the devices of whom it is for. */
export function arrive(world: World, { to, push, ...content }: Arrival): Notification {
  const recipient = findRecipient(world, to);
  const { feedId, customGroupId, notificationTarget } = content.body ?? {};
  const group: Group = feedId || customGroupId ? 'ACTIVITY_FEED' : 'OTHER';
  const notification: Notification = {
    ...content,
    ...(typeof to === 'number' ? { storeId: to } : { userName: to, group }),
    notificationId: randomUUID(),
    status: 'SENT',
    sentAtTimestamp: new Date(world.now()).toISOString(),
  };
  const list =
    typeof to === 'number' ? ofStore(world, to) : recipient && ofPerson(world, recipient, group);
  list?.unshift(notification);

  const { notificationId, title, message, notificationName, checklistName, storeId } = notification;
  const texts = {
    type: 'ForegroundNotification',
    title: title.replace(/{{\w+}}/, content.body?.mentioner ?? content.body?.name ?? ''),
    message,
    notificationId,
    notificationName,
    checklistName,
    storeId: storeId && String(storeId),
    feedId,
    commentId: content.body?.commentId,
    customGroupId,
    customGroupName: content.body?.customGroupName,
    mappId: notificationTarget?.mappId,
    notificationTarget: notificationTarget?.link,
    ...push,
  };
  const data = Object.entries(texts).flatMap(([name, text]) => (text ? [[name, text]] : []));
  if (recipient) send(world, recipient.profile.velmoraId, Object.fromEntries(data));
  return notification;
}
