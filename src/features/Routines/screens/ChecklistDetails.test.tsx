/*
 * Opens the routine's screen on a test back end and checks that it follows what happens there:
 * answers by a colleague, a submission by a colleague, and data that is partly broken. `loadList`
 * fetches the list first, and `openRoutine` then mounts the screen, so that a test can change the
 * back end in between. Each `prepare` callback looks up the routine as a colleague and writes its
 * id into the `params` object that the screen is opened with.
 */
import { openScreen } from '@play/openScreen';
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { useState } from 'react';
import { selectAssignedShift } from '@/auth/profile/selectors';
import { navigationRef } from '@/navigation/service';
import type { WorldClient } from '../../../../backend/testing/client.ts';
import { fetchChecklists, refreshLists } from '../lists/actions';
import { selectCurrentChecklistsData } from '../lists/selectors';
import type { TChecklist } from '../questions/types';
import { ChecklistDetails } from './ChecklistDetails';

const STORE = 1101;
const QUESTION = 'Are tables, chairs and floor clean?';
const NEXT_QUESTION = 'Are the rest rooms clean and stocked?';

/** The dining room's routine, and the list that it is in, as a colleague sees them. */
async function findRoutine({ ask, signIn }: WorldClient) {
  // The colleague has a token of their own, so what is done with it happens outside the app under
  // test.
  const { idToken } = await signIn('ben.okafor');
  const { body: shifts } = await ask('GET', `/stores/${STORE}/shifts`, undefined, idToken);
  const path = `/checklists?storeId=${STORE}&shiftId=${shifts[0].id}`;
  const { body: list } = await ask('GET', path, undefined, idToken);
  const routine = list.checklists.find(({ name }: TChecklist) => name.startsWith('Dining'));
  return { idToken, list, routine };
}

/**
 * Does nothing until `Routines` has rendered and put its own setter here, which lets a test open
 * the routine from outside the component.
 */
let openRoutine = () => {};

/** The list is there first, and then a routine is opened. */
function Routines() {
  const [isOpen, setIsOpen] = useState(false);
  openRoutine = () => setIsOpen(true);
  return isOpen && <ChecklistDetails />;
}

async function loadList(params: object, prepare: (world: WorldClient) => Promise<void>) {
  const app = await openScreen(Routines, { params, prepare });
  const { id: shiftId = 0 } = selectAssignedShift(app.getState()) ?? {};
  await app.dispatch(fetchChecklists(undefined, { storeId: STORE, shiftId }));
  // The screen takes its tabs from the stored list when it mounts, so the list has to be there
  // before `openRoutine` is called.
  await waitFor(() => expect(selectCurrentChecklistsData(app.getState())).not.toEqual([]));
  return app;
}

it('shows what somebody else has done to the routine since, and that it is closed', async () => {
  // The id is known only once `prepare` has run. It is written into this same object, so the
  // object mustn't be replaced by a copy.
  const params = { id: 0, storeId: STORE };
  let answerElsewhere = async (_: string) => {};
  const { world, dispatch, shows } = await loadList(params, async (ownWorld) => {
    const { idToken, routine } = await findRoutine(ownWorld);
    const [{ id }] = routine.sections[0].items;
    params.id = routine.id;
    answerElsewhere = async (value) => {
      const answer = { contentType: ['VALUE'], id, type: 'YESNO', value };
      await ownWorld.ask('PUT', `/checklists/${routine.id}/items/${id}`, answer, idToken);
    };
  });

  // Given after the list was loaded and before the routine is opened. The stored list doesn't have
  // this answer, so 'No' can be checked only if opening loads the routine afresh.
  await answerElsewhere('no');
  await act(openRoutine);
  await shows(QUESTION);
  const answer = (name: string) =>
    within(screen.getByLabelText(QUESTION)).getByRole('radio', { name });
  await waitFor(() => expect(answer('No')).toBeChecked());

  // Another screen covers the routine while the colleague changes the answer; coming back has to
  // load it again.
  await act(async () => navigationRef.dispatch(StackActions.push('TESTED_SCREEN')));
  await answerElsewhere('yes');
  await act(async () => navigationRef.goBack());
  await waitFor(() => expect(answer('Yes')).toBeChecked());

  await world.change('routines', { byId: { [params.id]: { submitted: Date.now() } } });
  await dispatch(refreshLists());
  await shows('This routine isn’t open any more');
});

it('says why an answer is refused once a colleague has submitted the routine', async () => {
  const params = { id: 0, storeId: STORE };
  const { world, shows } = await loadList(params, async (ownWorld) => {
    params.id = (await findRoutine(ownWorld)).routine.id;
  });
  await act(openRoutine);
  await shows(QUESTION);
  // The app isn't told, so it still shows the routine as open. It finds out when the answer is
  // pressed and refused.
  await world.change('routines', { byId: { [params.id]: { submitted: Date.now() } } });
  const answers = within(screen.getByLabelText(QUESTION));
  await fireEvent.press(answers.getByRole('radio', { name: 'Yes' }));
  await shows('This routine isn’t open any more');
});

it('shows what makes sense of a routine, though other things in it don’t', async () => {
  const params = { id: 0, storeId: STORE };
  const { shows } = await loadList(params, async (world) => {
    const { list, routine } = await findRoutine(world);
    params.id = routine.id;
    // `routine` is an object inside `list`, so what is broken here is broken in both answers
    // below, the list's and the single routine's.
    const [section] = routine.sections;
    // `ChecklistDetails` calls `toUpperCase()` on the names of sections, so a null has to be dealt
    // with before the sections get there.
    section.name = null;
    Object.assign(section.items[0], { name: null, inputTypes: null, attachments: 'none' });
    section.items.push(null, { name: 'Nobody' });
    list.checklists.push(null);
    // Each load gets the broken data, so a repeated request can't put it right.
    const answers = { times: 'always' as const, status: 200 };
    await world.disturb({ path: 'checklists', ...answers, body: list });
    await world.disturb({ path: 'checklists/*', ...answers, body: routine });
  });
  await act(openRoutine);
  await shows(NEXT_QUESTION);
});
