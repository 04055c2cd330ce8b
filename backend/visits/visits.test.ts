import { createBackend } from '../app.ts';
import { createWorldClient, inProcess } from '../testing/client.ts';

const backend = createBackend({ clock: () => Date.UTC(2026, 2, 4, 9, 30) });
const world = createWorldClient(inProcess(backend));

const signIn = async (userName: string) => {
  const { idToken } = await world.signIn(userName);
  return (method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE', path: string, body?: unknown) =>
    world.ask(method, path, body, idToken);
};
let rosa: Awaited<ReturnType<typeof signIn>>;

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
    const { totalElements, items } = await pageAt(0);
    for (let offset = 20; offset < totalElements; offset += 20) {
      items.push(...(await pageAt(offset)).items);
    }
    expect(totalElements).toBeGreaterThan(40);
    expect(new Set(items.map(({ id }: { id: number }) => id)).size).toBe(totalElements);
    const dates = items.map(({ createdAt }: { createdAt: string }) => createdAt);
    expect(dates).toEqual([...dates].sort().reverse());
  });

  it.each([
    ['visitLevel=COUNTRY', { visitLevel: 'COUNTRY' }],
    ['visitEntityType=TEST&status=FINISHED', { testVisit: true, removable: false }],
    ['visitType=Classic%20Crust&status=IN_PROGRESS', { id: 7003, removable: true }],
    ['query=%20HARBOUR&visitEntityType=REAL', { storeName: 'Harbour Street', testVisit: false }],
  ])('keeps to the filter %s', async (filter, expected) => {
    const { items } = (await rosa('GET', `/v2/visits?pageSize=50&${filter}`)).body;
    expect(items.length).toBeGreaterThan(0);
    for (const item of items) expect(item).toMatchObject(expected);
  });

  it('shows each coach the visits of her brands, and only her own as active', async () => {
    const helen = await signIn('helen.ward');
    const active = async (ask: typeof rosa) =>
      (await ask('GET', '/v1/visits/active-visits')).body.map(({ id }: { id: number }) => id);
    expect(await active(rosa)).toHaveLength(5);
    expect(await active(helen)).toEqual([7021, 7022]);
    expect((await helen('GET', '/v2/visits?pageSize=500&visitLevel=COUNTRY')).body.items).toEqual(
      [],
    );
    expect((await helen('GET', '/v1/visits/7001')).status).toBe(403);
    expect((await helen('GET', '/v1/visits/7033')).status).toBe(200);
    expect((await helen('DELETE', '/v1/visits/active-visits/7033')).status).toBe(403);
    expect((await helen('DELETE', '/v1/visits/active-visits/7021')).status).toBe(204);
    expect(await active(helen)).toEqual([7022]);
  });
});

it('gives every item of all open visits an id of its own', async () => {
  type Node = { id: number; standards?: Node[] };
  const idsOf = ({ id, standards = [] }: Node): number[] => [id, ...standards.flatMap(idsOf)];
  const ids: number[] = [];
  for (const id of [7001, 7002, 7003, 7004, 7005]) {
    ids.push(...(await rosa('GET', `/v1/visits/${id}`)).body.standards.flatMap(idsOf));
  }
  expect(ids.length).toBeGreaterThan(7000);
  expect(new Set(ids).size).toBe(ids.length);
});
