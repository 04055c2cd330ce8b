import { act } from '@testing-library/react-native';
import type { TChecklistItem } from '@/features/Routines/types';
import { answerField, question, startRoutine } from '../testRoutine';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Lets the time pass in which later changes wait. */
const settle = () => act(() => jest.advanceTimersByTime(200));

const temperature = (fields: Partial<TChecklistItem> = {}) =>
  question({ type: { name: 'TEMPERATURE' }, ...fields });
const limits = (value: NonNullable<TChecklistItem['correctiveActions']>['value']) => ({
  correctiveActions: { id: 7, value, actions: [{ actionId: 1, action: 'Move', selected: false }] },
});

describe('what is typed becomes the answer', () => {
  it.each<[string, TChecklistItem, string, unknown]>([
    ['a text as typed', question({}), ' ok ', ' ok '],
    ['an amount', question({ type: { name: 'CURRENCY' } }), '12,5', 12.5],
    ['a whole number', question({ type: { name: 'INTEGER' } }), '007', 7],
    ['nothing sold', question({ type: { name: 'INTEGER' } }), '0', 0],
    ['a temperature', temperature(), '3,5', 3.5],
    ['freezing point', temperature(), '0', 0],
    ['a temperature with limits', temperature(limits({ lte: 5 })), '3', '3.0000'],
    ['a share of polar materials', question({ inputTypes: ['MFT_OIL'] }), '12.5', 12.5],
  ])('%s', async (_, item, text, value) => {
    const { answers } = await startRoutine([item]);
    await answerField('Question', text);
    await settle();
    expect(answers()).toEqual([
      expect.objectContaining({ value, notAvailable: false, inputSource: 'USER' }),
    ]);
  });
});
