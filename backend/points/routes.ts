/*
 * Serves the fixed list of what earns how many points, and a total for a person that is computed
 * from their id instead of being added up from that list.
 */
import { z } from 'zod';
import type { Backend } from '../http.ts';

/** How many points there are for what. */
const references = [
  { pointRef: 'CHECKLIST_SUBMITTED_ON_TIME', point: 10 },
  { pointRef: 'OPPORTUNITY_COMPLETION', point: 50 },
  { pointRef: 'OPPORTUNITY_TASK_COMPLETION', point: 15 },
  { pointRef: 'LEADERBOARD_POSITION_ONE', point: 100 },
  { pointRef: 'LEADERBOARD_POSITION_TWO', point: 75 },
  { pointRef: 'LEADERBOARD_POSITION_THREE', point: 50 },
  { pointRef: 'BADGE_ROUTINES', point: 40 },
  { pointRef: 'BADGE_GUESTS', point: 120 },
];

export function pointRoutes(app: Backend) {
  app.get(
    '/v1/points/type',
    {
      schema: {
        response: { 200: z.array(z.object({ pointRef: z.string(), point: z.number() })) },
      },
    },
    async () => references,
  );

  // The total is always below 4,000 and the same for the same id: `V0110100` leaves 110100, times
  // 37 is 4,073,700, and the remainder is 1,700. An id without digits gets 0.
  app.get(
    '/v1/points/:velmoraId',
    {
      schema: {
        params: z.strictObject({ velmoraId: z.string() }),
        response: { 200: z.object({ totalPoints: z.int() }) },
      },
    },
    async ({ params }) => ({
      totalPoints: (Number(params.velmoraId.replace(/\D/g, '')) * 37) % 4000,
    }),
  );
}
