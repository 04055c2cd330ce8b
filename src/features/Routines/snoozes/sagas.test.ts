import { prepareShift, startShift } from '@play/startShift';
import { fetchSnoozeListSuccess, restoreChecklistItem } from './actions';

jest.mock('@/navigation/service');

beforeEach(prepareShift);
afterEach(() => jest.useRealTimers());

it.each([true, false])(
  'goes by what is put off by then when the answer to “Restore” gets lost (done: %s)',
  async (isDone) => {
    const snooze = {
      id: 1,
      expiredAt: '2026-03-05T20:00:00',
      status: 'SNOOZED_AND_RESTORABLE' as const,
      snoozedItem: { id: 5, name: 'Drinks fridge' },
    };
    const app = startShift({
      'GET v1/checklists/snoozed-items': () => ({
        body: isDone ? { items: [], totalElements: 0 } : { items: [snooze], totalElements: 1 },
      }),
    });
    app.dispatch(fetchSnoozeListSuccess({ items: [snooze], totalElements: 1, offset: 0 }));
    app.dispatch(restoreChecklistItem({ checklistItemId: 5 }));
    await app.pass(1000);
    expect(app.getState().checklists.snoozeList.items).toHaveLength(isDone ? 0 : 1);
    expect(app.notice().isVisible).toBe(!isDone);
  },
);
