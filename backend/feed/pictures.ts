/*
 * Serves PNG pictures that are drawn on request from the seed and size in their name, with nothing
 * stored.
 */
import { z } from 'zod';
import { type Backend, Refusal } from '../http.ts';
import { drawPhoto } from '../photos/png.ts';

const NAME = /^(\d{1,9})-(\d{1,4})x(\d{1,4})\.png$/;

/** A made-up picture of this size: its address says all that there is to draw. */
export const picturePath = (seed: number, width: number, height: number) =>
  `/pictures/${seed}-${width}x${height}.png`;

export function pictureRoutes(app: Backend) {
  app.get(
    '/pictures/:name',
    { config: { open: true }, schema: { params: z.strictObject({ name: z.string() }) } },
    async ({ params }, reply) => {
      // A name that doesn't match leaves all three undefined, and a zero, as in 5-0x10.png, is
      // refused the same way.
      const [seed, width, height] = NAME.exec(params.name)?.slice(1).map(Number) ?? [];
      if (!seed || !width || !height) {
        throw new Refusal(404, `There is no picture "${params.name}".`);
      }
      return reply
        .type('image/png')
        .header('cache-control', 'max-age=3600')
        .send(drawPhoto(seed, width, height));
    },
  );
}
