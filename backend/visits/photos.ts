/*
 * Checks uploaded pictures, keeps them and describes them for a visit's record. Callers run
 * readPicture first, as savePhoto doesn't check the bytes it is given.
 */
import { createHash } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { Refusal } from '../http.ts';
import { keepPhoto } from '../photos/routes.ts';
import { nextId } from './ids.ts';
import type { Photo, Stamp } from './records.ts';

/**
 * The time comes from the world's clock, not straight from the system's.
 */
export const stampOf = ({ world, person }: FastifyRequest): Stamp => ({
  by: person.userName,
  at: new Date(world.now()).toISOString(),
});

const starts = [Buffer.from([0xff, 0xd8, 0xff]), Buffer.from([0x89, 0x50, 0x4e, 0x47])];

/** Takes JPEG and PNG files only: a report must be able to show them. */
export function readPicture(fileName: string, base64: string): Buffer {
  // Buffer.from skips characters that aren't base64 instead of throwing, so broken input is first
  // noticed by the comparison below.
  const picture = Buffer.from(base64, 'base64');
  // A file shorter than a start, or an empty one, equals none and is refused.
  if (!starts.some((start) => picture.subarray(0, start.length).equals(start))) {
    throw new Refusal(422, `"${fileName}" is neither a JPEG nor a PNG picture.`);
  }
  return picture;
}

export const hashOf = (picture: Buffer) => createHash('sha256').update(picture).digest('hex');

type Upload = { fileName: string; picture: Buffer; photoLabel?: string };

export function savePhoto(
  request: FastifyRequest,
  { fileName, picture, photoLabel = '' }: Upload,
  id = nextId(request.world, 'photo'),
): Photo {
  keepPhoto(request.world, id, picture);
  return { id, fileName, photoLabel, sha256: hashOf(picture), ...stampOf(request) };
}
