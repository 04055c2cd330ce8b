import { careersRoutes } from './careers/routes.ts';
import { content, contentRoutes } from './content/routes.ts';
import type { Backend } from './http.ts';
import { people } from './people/held.ts';
import { peopleRoutes } from './people/routes.ts';
import { restaurants } from './restaurants/held.ts';
import { restaurantProfileRoutes } from './restaurants/profileRoutes.ts';
import { shiftRoutes } from './restaurants/shiftRoutes.ts';
import { signIn } from './signIn/held.ts';
import { signInRoutes } from './signIn/routes.ts';

/** Every feature joins here: with its routes, and with what it holds if tests may see it. */
export const features: readonly ((app: Backend) => void)[] = [
  signInRoutes,
  peopleRoutes,
  contentRoutes,
  careersRoutes,
  shiftRoutes,
  restaurantProfileRoutes,
];

export const held = { signIn, people, content, restaurants };

export type HeldPart = keyof typeof held;
export type Held = { [Part in HeldPart]: ReturnType<(typeof held)[Part]> };
