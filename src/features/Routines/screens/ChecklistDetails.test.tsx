import { act, screen, waitFor, within } from '@testing-library/react-native';
import { useState } from 'react';
import { openScreen } from '@/app/testing/openScreen';
import { fetchChecklists, refreshLists } from '../lists/actions';
import { selectCurrentChecklistsData } from '../lists/selectors';
import type { TChecklist } from '../questions/types';
import { ChecklistDetails } from './ChecklistDetails';

const STORE = 1101;
const QUESTION = 'Are tables, chairs and floor clean?';

let openRoutine = () => {};

/** The list is there first, and then a routine is opened. */
function Routines() {
  const [isOpen, setIsOpen] = useState(false);
  openRoutine = () => setIsOpen(true);
  return isOpen && <ChecklistDetails />;
}

it('shows what somebody else has done to the routine since, and that it is closed', async () => {
  const params = { id: 0, storeId: STORE };
  let shiftId = 0;
  let answerElsewhere = async () => {};
  const { world, getState, dispatch, shows } = await openScreen(Routines, {
    params,
    async prepare({ ask, signIn }) {
      const { idToken } = await signIn('ben.okafor');
      const { body: shifts } = await ask('GET', `/stores/${STORE}/shifts`, undefined, idToken);
      shiftId = shifts[0].id;
      const path = `/checklists?storeId=${STORE}&shiftId=${shiftId}`;
      const { body } = await ask('GET', path, undefined, idToken);
      const routine = body.checklists.find(({ name }: TChecklist) => name.startsWith('Dining'));
      const [{ id }] = routine.sections[0].items;
      params.id = routine.id;
      const answer = { contentType: ['VALUE'], id, type: 'YESNO', value: 'no' };
      answerElsewhere = async () => {
        await ask('PUT', `/checklists/${routine.id}/items/${id}`, answer, idToken);
      };
    },
  });
  await dispatch(fetchChecklists(undefined, { storeId: STORE, shiftId }));
  await waitFor(() => expect(selectCurrentChecklistsData(getState())).not.toEqual([]));

  await answerElsewhere();
  await act(openRoutine);
  await shows(QUESTION);
  const answer = () => within(screen.getByLabelText(QUESTION)).getByRole('radio', { name: 'No' });
  await waitFor(() => expect(answer()).toBeChecked());

  await world.change('routines', { byId: { [params.id]: { submitted: Date.now() } } });
  await dispatch(refreshLists());
  await shows('This routine isn’t open any more');
});
