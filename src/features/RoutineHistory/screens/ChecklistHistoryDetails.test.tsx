/*
 * Opens a past routine's screen with the dynamic toggle on and off, and expects the same readable
 * content both times. The first answer lacks everything but the id and leads to the error; trying
 * again gets the second, which has sections.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import type { Held } from '../../../../backend/features.ts';
import { ChecklistHistoryDetailsRoute } from './ChecklistHistoryDetailsRoute';

const params = { id: 7, storeId: 1101 };
const question = { id: 1, name: 'Fridge', type: { name: 'TEXT' }, value: 'Cold' };
/**
 * Spread over a good question, this replaces its name and type with null and gives other fields
 * unexpected shapes.
 */
const odd = { name: null, type: null, inputTypes: 'USER', attachments: {}, dependents: [null] };

it.each([true, false])(
  'shows what can be read of a past routine, dynamic or not: %s',
  async (isDynamic) => {
    const brandFeatures: Held['content']['brandFeatures'] = [
      {
        name: 'DynamicRoutines',
        key: 'Enabled',
        brands: ['DV'],
        value: isDynamic ? 'TRUE' : 'FALSE',
      },
    ];
    // The readable question comes last, so it appears only if the null and the odd one before it
    // don't break the screen.
    const items = [null, { ...question, ...odd, id: 2 }, question];
    const sections = [{ id: 3, name: null, items, groups: [{ id: 4, items: null }] }];
    const { shows } = await openScreen(ChecklistHistoryDetailsRoute, {
      params,
      async prepare(world) {
        await world.change('content', { brandFeatures });
        await world.disturb({ path: 'checklists/7', status: 200, body: { id: 7 } });
        await world.disturb({
          path: 'checklists/7',
          status: 200,
          body: { id: 7, lead: 'Mia', sections },
        });
      },
    });
    await shows('This routine couldn’t be loaded');
    await fireEvent.press(screen.getByText('Try again'));
    await shows('Fridge');
    expect(screen.getByDisplayValue('Cold')).toBeOnTheScreen();
    expect(screen.getByText('Mia')).toBeOnTheScreen();
  },
);
