import { z } from 'zod';
import { type Backend, idText, Refusal } from '../http.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { drawPhoto } from './png.ts';

const photos = heldInWorld(() => new Map<number, Buffer>());

const typeOf = (photo: Buffer) =>
  photo.subarray(0, 4).toString('latin1') === '\x89PNG' ? 'image/png' : 'image/jpeg';

/** Keeps an uploaded photo. Its text may be a whole data address or the bare base64. */
export function keepPhoto(world: World, id: number, content: string | Buffer) {
  const photo = Buffer.isBuffer(content)
    ? content
    : Buffer.from(content.replace(/^data:[^,]*,/, ''), 'base64');
  if (photo.length === 0) throw new Refusal(400, 'This photo is empty.');
  photos(world).set(id, photo);
}

/** The photo, or a picture that stands for one from before the world began. */
export const findPhoto = (world: World, id: number) => photos(world).get(id) ?? drawPhoto(id);

export const photoUrl = (origin: string, id: number) => `${origin}/photos/${id}`;

/** Pictures are loaded without a sign-in, like those of a file store. */
export function photoRoutes(app: Backend) {
  app.get(
    '/photos/:id',
    { config: { open: true }, schema: { params: z.strictObject({ id: idText }) } },
    async ({ world, params }, reply) => {
      const photo = findPhoto(world, params.id);
      return reply.type(typeOf(photo)).header('cache-control', 'max-age=3600').send(photo);
    },
  );
}
