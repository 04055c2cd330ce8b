/*
 * Exercises what happens up to the creation of a visit, through real calls to a backend in the
 * same process, signed in as one coach. The world is reset before each test and the sign-in
 * follows it, so what one test creates doesn't reach the next. The expected numbers and names rest
 * on the seeded world.
 */
import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';

/**
 * The clock stands still, so dates that depend on it are the same in every run. Date.UTC counts
 * months from zero.
 */
const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));

/**
 * Gives back a function that sends the token with every call, so the tests name only method, path
 * and body.
 */
const signIn = async (userName: string) => {
  const { idToken } = await world.signIn(userName);
  return (method: 'GET' | 'POST' | 'DELETE', path: string, body?: unknown) =>
    world.ask(method, path, body, idToken);
};
let grace: Awaited<ReturnType<typeof signIn>>;

beforeEach(async () => {
  await world.reset();
  grace = await signIn('grace.lindqvist');
});
afterAll(() => backend.close());

/**
 * Id and name of the type must both fit a current type, or the visit is refused with 422. Tests
 * change single fields by spreading it.
 */
const safety = {
  visitTypeId: 61,
  visitTypeName: 'Safety',
  visitLevel: 'STORE',
  storeId: 3101,
  corvelNumber: '031001',
  type: 'Announced',
  daypart: 'Midday',
  modMissedReason: 'OTHER',
  testVisit: false,
  copyNA: false,
};

it('finds restaurants, countries and franchisees by the page, in the countries that are meant', async () => {
  const numbersOf = async (filter: string) => {
    const { body } = await grace('GET', `/v1/stores/search/assigned?pageSize=20&${filter}`);
    return body.items.map((one: { corvelNumber: string }) => one.corvelNumber);
  };
  // Empty lists of countries restrict nothing, so this is everything the coach is assigned to.
  expect(await numbersOf('query=&includeCountries=&excludeCountries=')).toHaveLength(3);
  expect(await numbersOf('query=mill')).toEqual(['031003']);
  // USA is both included and excluded here: the exclusion wins.
  expect(await numbersOf('includeCountries=GBR,USA&excludeCountries=USA')).toEqual([
    '031001',
    '041001',
  ]);

  const countries = async (offset: number) =>
    (await grace('GET', `/v1/countries?query=&pageSize=20&offset=${offset}`)).body.items.length;
  // 25 countries in pages of 20: a full page, the remaining 5, then an empty page and not an
  // error.
  expect([await countries(0), await countries(20), await countries(40)]).toEqual([20, 5, 0]);
  expect((await grace('GET', '/v1/franchisees?pageSize=20&countryIsoCodes=USA')).body).toEqual({
    items: [{ franchiseeId: 4201, franchiseeName: 'Lakeside Dining', countryIsoCode: 'USA' }],
  });
});

it('names who can be on duty in a restaurant, by name or by id', async () => {
  // Each list must have exactly one entry, which may be null.
  const restaurant = {
    internalStoreNumbers: ['31001'],
    areaId: [311],
    marketId: [31],
    aisOrganizationId: [null],
  };
  const find = async (search: string) =>
    (await grace('POST', `/v1/users/search/franchisee?pageSize=20&${search}`, restaurant)).body
      .items;
  expect(await find('offset=0')).toHaveLength(20);
  // Together with the full first page this means at least 20 and fewer than 40 people.
  expect((await find('offset=20')).length).toBeLessThan(20);
  const dale = { id: 204, firstName: 'Dale', lastName: 'Morrow' };
  // Both words have to be in the same text, and parts of words are enough.
  expect(await find('query=dale%20mor')).toMatchObject([dale]);
  expect(await find('query=V0000204')).toMatchObject([dale]);
});

it('has a Smart Visit’s questions made from what its coach wants to look at, once', async () => {
  const { body: areas } = await grace('GET', '/v1/visits/focus-areas?corvelNumber=031003');
  const [{ id, code }] = areas;
  // Works only while the seeded visit 7012 is a Smart Visit in draft.
  const { status } = await grace('POST', '/v1/visits/7012/standards', [{ id, code }]);
  expect(status).toBe(204);
  const { body: visit } = await grace('GET', '/v1/visits/7012');
  expect(visit).toMatchObject({ status: 'NEW', focusAreas: [{ code }] });
  expect(visit.standards).toHaveLength(1);
  // The first call has moved the visit from DRAFT to NEW, so the same request is now refused.
  expect((await grace('POST', '/v1/visits/7012/standards', [{ id, code }])).status).toBe(422);
});

it('takes over what didn’t apply at the last visit of the kind, if that is wanted', async () => {
  type Node = { name: string; scoring?: string; picklistAndSelected?: boolean; standards?: Node[] };
  // Collects the names of standards with a selected NA answer. It doesn't look below a node that
  // matches, and otherwise goes down a level.
  const notApplicable = (nodes: Node[] = []): string[] =>
    nodes.flatMap((node) =>
      node.standards?.some((choice) => choice.scoring === 'NA' && choice.picklistAndSelected)
        ? [node.name]
        : notApplicable(node.standards),
    );
  const isConducted = async (type: string, number: string) =>
    (await grace('GET', `/v1/visits/types/${type}?corvelNumber=${number}`)).body;
  expect(await isConducted('Perfect%20Food', '031001')).toEqual({ copyNA: false });
  expect(await isConducted('Safety', '031001')).toEqual({ copyNA: true });

  const past = await grace('GET', '/v2/visits?pageSize=500&visitType=Safety&query=031001');
  // Takes the first completed visit in the list, so it relies on the newest being listed first.
  const last = past.body.items.find((visit: { status: string }) => visit.status === 'COMPLETED');
  const before = notApplicable((await grace('GET', `/v1/visits/${last.id}`)).body.standards);
  // Without this, two empty lists would be equal and the comparison below would prove nothing.
  expect(before.length).toBeGreaterThan(0);
  const { body: visit } = await grace('POST', '/v1/visits', { ...safety, copyNA: true });
  expect(notApplicable(visit.standards)).toEqual(before);
  await grace('DELETE', `/v1/visits/active-visits/${visit.id}`);
  // The same request without the wish to copy must start with nothing answered.
  expect(notApplicable((await grace('POST', '/v1/visits', safety)).body.standards)).toEqual([]);
});
