/*
 * Checks that progress is kept apart for each person, for points as well as for badges.
 */
import { openScreen } from '@play/openScreen';
import { waitFor } from '@testing-library/react-native';
import { achievedBadgesFetch } from '@/features/Badges/actions';
import { selectAchievedBadges } from '@/features/Badges/selectors';
import { totalPointsFetch } from '@/features/Points/actions';
import { selectTotalPoints } from '@/features/Points/selectors';
import { makeSelectProgressOf } from '@/state/loading';

it('is still loading somebody’s points and badges when those of the person before have come', async () => {
  const app = await openScreen(() => null, { user: 'rosa.delgado' });
  // Sets the delay first, since it has to be in place before the requests go out.
  const look = async (userId: number, velmoraId: string, delay: number) => {
    for (const path of ['v1/points/V*', 'v1/badges/achievement']) {
      await app.world.disturb({ path, delay });
    }
    await app.dispatch(totalPointsFetch.request(undefined, { velmoraId }));
    await app.dispatch(achievedBadgesFetch.request(undefined, { userId }));
  };
  await look(201, 'V0000201', 200);
  // The first answers take 200 ms and these 800. Were the progress shared, it would end with the
  // first ones, while nothing is known yet about the second person.
  await look(204, 'V0000204', 800);
  for (const [family, meta, select] of [
    [
      totalPointsFetch,
      { velmoraId: 'V0000204' },
      () => ['V0000201', 'V0000204'].map((id) => selectTotalPoints(app.getState(), id)),
    ],
    [
      achievedBadgesFetch,
      { userId: 204 },
      () => [201, 204].map((id) => selectAchievedBadges(app.getState(), id)),
    ],
  ] as const) {
    // Once loading has ended for the second person, their data must be there, and it must differ
    // from that of the first.
    const { selectIsLoading } = makeSelectProgressOf(family, meta);
    await waitFor(() => expect(selectIsLoading(app.getState())).toBe(false));
    const [before, now] = select();
    expect(now).toBeDefined();
    expect(now).not.toEqual(before);
  }
});
