/*
 * Drives a started audit through dispatched actions and checks what photos, comments and choices
 * do to a standard's progress and to its “not applicable” answer. The start helper looks up
 * fitting standards in the visit's own data, so no ids are fixed here. Results are read back from
 * the state or from what is held for the visit.
 */
import { OXA, pass, startAudit } from '@play/startAudit';
import { EScoring } from '../../Visits/standards';
import { removeStandardContent, removeStandardPicklistsContent } from '../actions';
import { selectIsStandardNotApplicable } from '../selectors';

jest.mock('@/navigation/service');

// Puts real timers back, so that faked ones can't leak into the next test.
afterEach(() => jest.useRealTimers());

async function start() {
  const app = await startAudit(OXA);
  const standardWith = (isWanted: (ids: ReturnType<typeof app.picklistsOf>[number]) => boolean) => {
    // Searches from the last standard backwards, and throws below if no answer fits.
    for (const standard of app.standards(OXA).toReversed()) {
      const picklist = app.picklistsOf(standard).find(isWanted);
      if (picklist) return { standard, picklist };
    }
    throw new Error('There is no such answer');
  };
  // Object() turns a missing category into an empty object, so the lookup gives false instead of
  // throwing.
  const isDone = (standardId: number) =>
    Object.values(app.audit().visits[OXA]?.progress ?? {}).some((category) =>
      Object(category).doneStandardsIds?.includes(standardId),
    );
  return { ...app, standardWith, isDone };
}

it('counts a standard as done once its answer has its photo, and no longer without', async () => {
  const app = await start();
  const { standard, picklist } = app.standardWith((item) => item.picklistPhotoRequired);
  app.choose(OXA, standard, picklist.id);
  expect(app.isDone(standard.id)).toBe(false);
  const { place } = await app.takePhoto(OXA, picklist);
  expect(app.isDone(standard.id)).toBe(true);
  app.dispatch(removeStandardPicklistsContent({ ...place, visitId: OXA }));
  expect(app.isDone(standard.id)).toBe(false);
});

it('takes back “not applicable” for a comment, and what a standard had when that is chosen', async () => {
  const app = await start();
  const { standard, picklist } = app.standardWith(({ scoring }) => scoring === EScoring.NA);
  const { id: standardId, categoryId, subCategoryId } = standard;
  const place = { visitId: OXA, categoryId, subCategoryId, standardId };
  const isNotApplicable = () => selectIsStandardNotApplicable(app.getState(), place);
  app.choose(OXA, standard, picklist.id);
  expect(isNotApplicable()).toBe(true);
  // An empty text adds nothing, so the standard stays not applicable until “Cold” is said.
  app.say(OXA, standard, '');
  expect(isNotApplicable()).toBe(true);
  app.say(OXA, standard, 'Cold');
  expect(isNotApplicable()).toBe(false);

  await app.takePhoto(OXA, standard);
  await pass(1000);
  const held = async () => {
    const { photos = {}, comments = {} } = (await app.held(OXA)) ?? {};
    return [photos[standardId]?.length ?? 0, comments[standardId]?.comment];
  };
  expect(await held()).toEqual([1, { text: 'Cold' }]);
  // The photo and “Cold” belong to the standard itself, so clearing its answers isn't enough: the
  // second action removes them.
  app.dispatch(removeStandardPicklistsContent(place));
  app.dispatch(removeStandardContent(place));
  app.choose(OXA, standard, picklist.id);
  await pass(1000);
  expect(isNotApplicable()).toBe(true);
  expect(await held()).toEqual([0, undefined]);
});
