/*
 * Serves a fixed set of single-path SVG icons over HTTP and builds the URLs that lead to them. A
 * key of the table is at once the icon's type, its file name and what the route looks up, so a new
 * entry needs no other change here.
 */
import { z } from 'zod';
import { type Backend, Refusal } from '../http.ts';

/** Drawn in one colour, since the app gives them theirs. */
export const drawings = {
  badge: 'M12 2l8 4v5c0 5-3.4 8.6-8 11-4.6-2.4-8-6-8-11V6z',
  clipboard: 'M9 2h6v3H9zM5 4h2v3h10V4h2v18H5zm3 7h8v2H8zm0 4h8v2H8z',
  clock: 'M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zm1 4v6l4 3-1 1.6-5-3.6V6z',
  globe: 'M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM4 11h16v2H4zm7-7h2v16h-2z',
  growth: 'M3 20V13h4v7zm7 0V9h4v11zm7 0V4h4v16z',
  oven: 'M3 3h18v18H3zm2 5v11h14V8zm2 2h10v7H7zM6 5h2v1H6zm4 0h2v1h-2z',
  people:
    'M8 4a4 4 0 1 0 0 8 4 4 0 0 0 0-8zm9 2a3 3 0 1 0 0 6 3 3 0 0 0 0-6zM1 20c0-9 14-9 14 0zm16 0c0-3-1-5-2-6 4-1 8 1 8 6z',
  plate: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zm0 4a5 5 0 1 1 0 10 5 5 0 0 1 0-10z',
  sparkle: 'M12 2l2.5 7.5L22 12l-7.5 2.5L12 22l-2.5-7.5L2 12l7.5-2.5z',
  thermometer: 'M10 3a2 2 0 0 1 4 0v10a5 5 0 1 1-4 0zm1 3v9a2.5 2.5 0 1 0 2 0V6z',
};
export type Icon = keyof typeof drawings;

/**
 * The even-odd rule cuts inner shapes out of the outer one, so the clock's hands are a hole in its
 * disc.
 */
const drawIcon = (icon: Icon) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="24" height="24"><path fill="currentColor" fill-rule="evenodd" d="${drawings[icon]}"/></svg>`;

export const iconUrl = (origin: string, icon: Icon) => `${origin}/icons/${icon}.svg`;

/**
 * Looks at own keys only, since an inherited name such as "toString" would pass an "in" check.
 */
const isIcon = (name: string): name is Icon => Object.hasOwn(drawings, name);

export function iconRoutes(app: Backend) {
  app.get(
    '/icons/:file',
    { config: { open: true }, schema: { params: z.strictObject({ file: z.string() }) } },
    async ({ params }, reply) => {
      // The ending is optional: "clock.svg" and "clock" both give the clock.
      const name = params.file.replace(/\.svg$/, '');
      if (!isIcon(name)) throw new Refusal(404, `There is no icon "${name}".`);
      return reply
        .type('image/svg+xml')
        .header('cache-control', 'max-age=3600')
        .send(drawIcon(name));
    },
  );
}
