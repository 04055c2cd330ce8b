/*
 * Sends requests to the visits API of one backend running in the same process, and checks the
 * answers as well as the records that the world holds afterwards. The world is reset before each
 * test and `rosa` signs in anew, so a test may change visits without disturbing the next one. The
 * tests of an open visit read its form first, find items by how their names begin, and send the
 * ids of those items back. Expected times rest on a fixed clock.
 */
import { createBackend } from '../app.ts';
import { drawPhoto } from '../photos/png.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';
import { MINUTE } from '../time.ts';

/**
 * Months count from zero here, so this is 4 March 2026, 09:30 UTC. The clock stands still until a
 * test moves it, which is why exact times such as `09:30:00.000Z` can be expected below.
 */
const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));

/**
 * Gives a function that keeps the person's token, so one test can ask as two people in turn
 * without signing either in again.
 */
const signIn = async (userName: string) => {
  const { idToken } = await world.signIn(userName);
  return (method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE', path: string, body?: unknown) =>
    world.ask(method, path, body, idToken);
};
/**
 * Assigned before each test. Helpers further down name it in their bodies and read it when they
 * are called, so they use the current sign-in.
 */
let rosa: Awaited<ReturnType<typeof signIn>>;

// The order matters: the sign-in has to happen in the fresh world, not in the one that the reset
// throws away.
beforeEach(async () => {
  await world.reset();
  rosa = await signIn('rosa.delgado');
});
afterAll(() => backend.close());

describe('lists', () => {
  it('gives finished visits page by page, each once, newest first', async () => {
    const pageAt = async (offset: number) =>
      (
        await rosa(
          'GET',
          `/v2/visits?pageSize=20&offset=${offset}&status=FINISHED&visitLevel=STORE`,
        )
      ).body;
    // The first page also says how many visits there are, and that decides the further requests: a
    // total of 45 would ask for offsets 20 and 40, a total of 40 for offset 20 alone.
    const { totalElements, items } = await pageAt(0);
    for (let offset = 20; offset < totalElements; offset += 20) {
      items.push(...(await pageAt(offset)).items);
    }
    // More than 40 visits make at least three pages of 20, so two seams between pages are put to
    // the test.
    expect(totalElements).toBeGreaterThan(40);
    // A visit that comes twice or is left out at a seam makes the set smaller than the total.
    expect(new Set(items.map(({ id }: { id: number }) => id)).size).toBe(totalElements);
    // The dates are compared as text, which is their order in time as long as they share one ISO
    // format. Visits with the same date may stand in either order, as ids aren't compared here.
    const dates = items.map(({ createdAt }: { createdAt: string }) => createdAt);
    expect(dates).toEqual([...dates].sort().reverse());
  });

  // Each row holds a query and the fields that every visit found must have. The last one searches
  // for a space and capitals, " HARBOUR", and still has to find "Harbour Street".
  it.each([
    ['visitLevel=COUNTRY', { visitLevel: 'COUNTRY' }],
    ['visitEntityType=TEST&status=FINISHED', { testVisit: true, removable: false }],
    ['visitType=Classic%20Crust&status=IN_PROGRESS', { id: 7003, removable: true }],
    ['query=%20HARBOUR&visitEntityType=REAL', { storeName: 'Harbour Street', testVisit: false }],
  ])('keeps to the filter %s', async (filter, expected) => {
    const { items } = (await rosa('GET', `/v2/visits?pageSize=50&${filter}`)).body;
    // Without this, an empty list would pass, since the loop below would check nothing.
    expect(items.length).toBeGreaterThan(0);
    for (const item of items) expect(item).toMatchObject(expected);
  });

  it('shows each coach the visits of her brands, and only her own as active', async () => {
    const helen = await signIn('helen.ward');
    // Takes the asking function as an argument, so that the same list can be fetched as either
    // coach.
    const active = async (ask: typeof rosa) =>
      (await ask('GET', '/v1/visits/active-visits')).body.map(({ id }: { id: number }) => id);
    expect(await active(rosa)).toHaveLength(5);
    expect(await active(helen)).toEqual([7021, 7022]);
    // The filter test above finds visits of this level for `rosa`, so the empty list is due to who
    // asks and not to a lack of such visits.
    expect((await helen('GET', '/v2/visits?pageSize=500&visitLevel=COUNTRY')).body.items).toEqual(
      [],
    );
    expect((await helen('GET', '/v1/visits/7001')).status).toBe(403);
    // Reading and deleting have different limits: 7033 may be read by `helen` but not deleted, as
    // it isn't among her active visits, while 7001 can't even be read.
    expect((await helen('GET', '/v1/visits/7033')).status).toBe(200);
    expect((await helen('DELETE', '/v1/visits/active-visits/7033')).status).toBe(403);
    expect((await helen('DELETE', '/v1/visits/active-visits/7021')).status).toBe(204);
    expect(await active(helen)).toEqual([7022]);
  });
});

it('gives every item of all open visits an id of its own', async () => {
  type Node = { id: number; standards?: Node[] };
  // Lists a node before everything below it: `{ id: 1, standards: [{ id: 2 }, { id: 3 }] }` gives
  // `[1, 2, 3]`. A node without standards ends the recursion.
  const idsOf = ({ id, standards = [] }: Node): number[] => [id, ...standards.flatMap(idsOf)];
  const ids: number[] = [];
  for (const id of [7001, 7002, 7003, 7004, 7005]) {
    // The ids of all five visits go into one list, so an id shared by two visits fails as surely
    // as one repeated within a visit.
    ids.push(...(await rosa('GET', `/v1/visits/${id}`)).body.standards.flatMap(idsOf));
  }
  expect(ids.length).toBeGreaterThan(7000);
  expect(new Set(ids).size).toBe(ids.length);
});

describe('an open visit', () => {
  type Item = { id: number; name: string; standards: Item[] };
  // Gives the first item whose name begins so. It throws with the names that are there, because an
  // undefined item would fail later with a less telling message.
  const found = (items: Item[], name: string): Item => {
    const match = items.find((item) => item.name.startsWith(name));
    if (!match) throw new Error(`No "${name}" among ${items.map((item) => item.name).join(', ')}`);
    return match;
  };
  const visitPath = '/v1/visits/7001';
  // Reads the visit anew at each call, so the result carries the answers given so far. The two
  // steps down lead from the top items to the third level; picklists hang below that, and
  // subpicklists below those.
  const standardNamed = async (name: string) => {
    const { standards } = (await rosa('GET', visitPath)).body;
    const below = (items: Item[]) => items.flatMap((item) => item.standards);
    return found(below(below(standards)), name);
  };
  // Sends the whole choice for one standard, as ids. Left-out lists are sent empty.
  const select = (standard: Item, picklists: Item[] = [], subPicklists: Item[] = []) =>
    rosa('POST', `${visitPath}/standards/select`, {
      standards: [
        {
          id: standard.id,
          picklists: picklists.map(({ id }) => id),
          subPicklists: subPicklists.map(({ id }) => id),
        },
      ],
    });
  // All uploads share these bytes, so photos in a test differ by file name alone.
  const base64data = drawPhoto(1, 8, 8).toString('base64');
  const upload = (item: Item, ...fileNames: string[]) =>
    rosa(
      'POST',
      `${visitPath}/standards/${item.id}/photos`,
      fileNames.map((fileName) => ({ base64data, fileName, photoLabel: '' })),
    );

  it('keeps answers, comments and photos, until their answer is taken back', async () => {
    const pests = await standardNamed('There is no sign of pests');
    const live = found(pests.standards, 'Live pests');
    const flies = found(live.standards, 'Flies');
    expect(await select(pests, [live], [flies])).toMatchObject({ status: 204 });
    const comments = `${visitPath}/standards/${flies.id}/comments`;
    expect(await rosa('POST', comments, { number: 3 })).toMatchObject({ status: 204 });
    const [photo] = (await upload(live, 'a.png')).body;
    // The photo's id comes from the answer to the upload. The same path is used again at the end,
    // when the photo is gone.
    const label = `${visitPath}/standards/${live.id}/photos/${photo.id}/label`;
    expect(await rosa('PATCH', label, { photoLabel: 'By the door' })).toMatchObject({
      status: 204,
    });

    expect(found((await standardNamed('There is no sign')).standards, 'Live')).toMatchObject({
      picklistAndSelected: true,
      photos: [{ id: photo.id, fileName: 'a.png', photoLabel: 'By the door' }],
      standards: expect.arrayContaining([
        expect.objectContaining({ picklistAndSelected: true, comment: { number: 3 } }),
      ]),
    });
    // Answers, comments and photos each record who gave them and when; the time is that of the
    // fixed clock.
    const by = { by: 'rosa.delgado', at: '2026-03-04T09:30:00.000Z' };
    expect((await world.held('visits'))[7001]).toMatchObject({
      answers: { [pests.id]: { picklists: [live.id], subPicklists: [flies.id], ...by } },
      comments: { [flies.id]: { comment: { number: 3 }, ...by } },
      photos: { [live.id]: [{ fileName: 'a.png', photoLabel: 'By the door', ...by }] },
    });

    // `pests` was read before anything was answered, which is enough as just its ids are used.
    // Choosing "None" takes "Live pests" back, and with it the photo on that answer and the
    // comment on "Flies" below it.
    await select(pests, [found(pests.standards, 'None')]);
    const record = (await world.held('visits'))[7001];
    expect(record?.comments[flies.id]).toBeUndefined();
    expect(record?.photos[live.id]).toBeUndefined();
    expect((await rosa('PATCH', label, { photoLabel: '' })).status).toBe(404);
  });

  it('refuses answers that the form doesn’t offer, all of a list with one of them', async () => {
    const floors = await standardNamed('Floors, walls');
    const [clean, dirty, damaged] = floors.standards;
    const pests = await standardNamed('There is no sign of pests');
    if (!clean || !dirty || !damaged) throw new Error('Answers are missing.');
    // Kept to compare with after the refusals, none of which may leave a trace.
    const before = (await world.held('visits'))[7001]?.answers;

    expect((await select(floors, [clean, dirty])).status).toBe(422);
    // `dirty` is an answer to the floors, so the standard about pests can't take it.
    expect((await select(pests, [dirty])).status).toBe(422);
    expect((await select(pests, pests.standards.slice(1))).status).toBe(422);
    // The first entry is good in itself, as the same choice is accepted at the end. The unknown id
    // 1 makes the request fail, and the unchanged answers then show that the good entry wasn't
    // kept either.
    const standards = [
      { id: floors.id, picklists: [dirty.id, damaged.id], subPicklists: [] },
      { id: 1, picklists: [], subPicklists: [] },
    ];
    expect((await rosa('POST', `${visitPath}/standards/select`, { standards })).status).toBe(404);
    expect((await world.held('visits'))[7001]?.answers).toEqual(before);
    expect((await select(floors, [dirty, damaged])).status).toBe(204);
  });

  it('takes so many photos of an item, and one that comes twice once', async () => {
    const item = await standardNamed('Floors, walls');
    await upload(item, '1', '2', '3', '4');
    // "4" is there already and isn't added again, so "5" is the fifth photo. "6" would be the
    // sixth and is refused.
    expect((await upload(item, '4', '5')).status).toBe(200);
    expect((await upload(item, '6')).status).toBe(422);
    const photos = (await world.held('visits'))[7001]?.photos[item.id];
    expect(photos?.map(({ fileName }) => fileName)).toEqual(['1', '2', '3', '4', '5']);

    const path = `${visitPath}/standards/${item.id}/photos`;
    const noPicture = [
      { base64data: `data:image/png;base64,${base64data}`, fileName: '7', photoLabel: '' },
    ];
    // Besides testing the removal, this brings the photos down to four. The 422 for `noPicture`
    // can then not come from the limit of five, but from the data URL prefix in its base64 text.
    expect(await rosa('DELETE', `${path}/${photos?.[0]?.id}`)).toMatchObject({ status: 204 });
    expect((await rosa('DELETE', `${path}/${photos?.[0]?.id}`)).status).toBe(404);
    expect((await rosa('POST', path, noPicture)).status).toBe(422);
  });

  it('is completed by its own coach, once, and rated', async () => {
    const helen = await signIn('helen.ward');
    const body = {
      startedAt: '2026-03-04T08:00:00.000Z',
      finishedAt: '2026-03-04T09:29:00.000Z',
      recognitionComment: 'Well done',
      feedback: [{ rating: 4, category: 'COLD' }],
    };
    const path = '/v1/visits/7031/complete';
    expect((await rosa('PUT', path, body)).status).toBe(403);
    // 7021 is one of her own active visits, so the 400 is owed to the extra field and not to whose
    // visit it is.
    expect((await helen('PUT', '/v1/visits/7021/complete', { ...body, extra: 1 })).status).toBe(
      400,
    );

    expect((await rosa('GET', `${visitPath}/ratings`)).status).toBe(404);
    expect((await rosa('PUT', `${visitPath}/complete`, body)).status).toBe(204);
    // A minute passes between two equal requests. The second succeeds too, yet `completedAt` below
    // is still 09:30, so repeating it changes nothing.
    await world.moveClock(MINUTE);
    expect((await rosa('PUT', `${visitPath}/complete`, body)).status).toBe(204);
    // Another device of the same coach, which finished in the same moment.
    for (const other of [{ recognitionComment: 'Was rude' }, { feedback: [] }]) {
      // Each round changes one field of the accepted body, and that is enough to turn the repeat
      // into a conflict.
      const answer = await rosa('PUT', `${visitPath}/complete`, { ...body, ...other });
      expect(answer.status).toBe(409);
    }
    expect((await rosa('PATCH', visitPath, { testVisit: true })).status).toBe(409);
    expect((await rosa('GET', `${visitPath}/ratings`)).body).toMatchObject({
      id: 7001,
      status: 'COMPLETED',
      recognitionComment: 'Well done',
      summaryCategoryRatings: expect.arrayContaining([
        expect.objectContaining({ categoryName: 'Food Safety' }),
      ]),
    });
    expect((await world.held('visits'))[7001]).toMatchObject({
      completedAt: '2026-03-04T09:30:00.000Z',
      feedbacks: body.feedback,
    });
  });

  it('can fail, which makes room for a new one', async () => {
    const asked = {
      visitTypeId: 12,
      visitTypeName: 'Self OXA',
      visitLevel: 'STORE',
      storeId: 1103,
      corvelNumber: '011103',
      type: 'Announced',
      daypart: 'Morning',
      modMissedReason: 'OTHER',
      testVisit: false,
      copyNA: false,
    };
    // While 7001 is open, this request conflicts. The same one succeeds below, once that visit has
    // failed.
    expect((await rosa('POST', '/v1/visits', asked)).status).toBe(409);
    const failure = { visitFailedPhotoName: '', visitFailedReasonComment: 'Closed' };
    expect((await rosa('PUT', `${visitPath}/fail`, failure)).status).toBe(204);
    expect((await rosa('GET', `${visitPath}/ratings`)).body).toMatchObject({
      status: 'FAILED',
      rating: 'Underperforming',
      visitFailedReasonComment: 'Closed',
    });
    // Just the type's id differs from the request that succeeds next, and the old visit is out of
    // the way by now, so the 422 comes from the type.
    expect((await rosa('POST', '/v1/visits', { ...asked, visitTypeId: 11 })).status).toBe(422);
    const { id, standards } = (await rosa('POST', '/v1/visits', asked)).body;
    expect(standards.length).toBeGreaterThan(0);
    expect((await rosa('GET', '/v1/visits/active-visits')).body[0]).toMatchObject({
      id,
      storeName: 'Station Approach',
      status: 'NEW',
    });
  });
});
