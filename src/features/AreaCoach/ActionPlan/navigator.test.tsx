/*
 * Drives the action plan through its navigator against a back end that can be told to refuse
 * requests or to lose answers. The tests act through buttons and fields, then look at the store,
 * the notices and the recorded calls. Their main subject is a new action whose answer was lost: it
 * must exist once, whatever the coach does next. Order matters in them: a fault is set before the
 * press it is meant for, and cleared before the app asks again.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { selectModalParams } from '@/components/modals/selectors';
import type { TConfirmV3Params } from '@/components/modals/types';
import { selectSnackbarState } from '@/components/snackbar/selectors';
import { goBack } from '@/navigation/service';
import { askAfterSteps } from '@/network/once/actions';
import { setActionPlanStoreId } from './actions';
import { EActionPlanRoutes } from './constants';
import { ActionPlanNavigator } from './navigator';
import { selectDeviations } from './selectors';

const visitId = 7004;
const PLANS = 'v1/visit-deviations/action-planning';

const UNCLEAR = 'We don’t know yet whether this has arrived';

type TApp = Awaited<ReturnType<typeof openScreen>>;

/** The next action arrives, and nobody hears of it. */
async function loseTouch({ world }: TApp) {
  // Losing the answer alone isn't enough: in the test of lost answers further down, the app still
  // reports the action as added. With the reads of the plan failing as well, until clearFaults, it
  // stays unclear whether the action has arrived.
  await world.disturb({ method: 'POST', path: `${PLANS}/visits/**`, lose: 'answer' });
  await world.disturb({ method: 'GET', path: `${PLANS}/*`, status: 503, times: 'always' });
}

type TNode = { id: number; scoring?: string; standards: TNode[] };

/** A Smart Visit that is over: its first standard is red, the others are green. */
const open = (disturbance?: { path: string; status: number }) =>
  openScreen(ActionPlanNavigator, {
    user: 'rosa.delgado',
    params: { screen: EActionPlanRoutes.ActionPlan, params: { visitId } },
    prepare: async (world) => {
      const { idToken } = await world.signIn('rosa.delgado');
      const { body } = await world.ask('GET', `/v1/visits/${visitId}`, undefined, idToken);
      // The visit nests categories, subcategories and standards, and what a standard holds under
      // the same name are its choices.
      const standards = (body.standards as TNode[]).flatMap((category) =>
        category.standards.flatMap((subCategory) => subCategory.standards),
      );
      // One red answer among green ones gives the plan a single deviation, so a search for the one
      // button that starts with "Add Action: " is unambiguous.
      const answers = standards.map(({ id, standards: choices }, index) => {
        const wanted = index === 0 ? 'R' : 'G';
        const { id: choice } = choices.find(({ scoring }) => scoring === wanted) ?? { id: 0 };
        return [id, { by: '', at: '', picklists: [choice], subPicklists: [] }];
      });
      await world.change('visits', {
        [visitId]: { status: 'COMPLETED', answers: Object.fromEntries(answers) },
      });
      // Set after the preparing requests, so that it can't hit them.
      if (disturbance) await world.disturb(disturbance);
    },
  });

/**
 * Waits until the button is there, so it also bridges a change of screens. /^Add Action: / finds
 * the button on a deviation's card, while the plain text 'Add Action' finds the one that submits
 * the form.
 */
const press = async (label: RegExp | string) =>
  fireEvent.press(await screen.findByRole('button', { name: label }));

it('says that a plan couldn’t be loaded, and loads it at the next try', async () => {
  const app = await open({ path: `${PLANS}/**`, status: 500 });
  await app.shows('This couldn’t be loaded');
  // The way back is offered beside the error and has to be gone once the plan is shown.
  expect(screen.getByLabelText(/^Back/)).toBeOnTheScreen();
  await fireEvent.press(screen.getByText('Try again'));
  await app.shows('Done');
  await waitFor(() => expect(screen.queryByLabelText(/^Back/)).toBeNull());
});

it('stays open when it was left and opened again at once', async () => {
  const { shows, openAgain } = await open();
  const isThere = () => shows('Done');
  await isThere();
  await openAgain(isThere);
  expect(screen.getByText('Done')).toBeOnTheScreen();
});

it('keeps what was entered when it can’t be saved, and leaves nothing behind', async () => {
  const app = await open();
  await app.dispatch(setActionPlanStoreId(1104));
  const says = (text: string) =>
    waitFor(() => expect(selectSnackbarState(app.getState()).text).toBe(text));

  await press(/^Add Action: /);
  const submit = () => screen.getByRole('button', { name: 'Add Action' });
  await fireEvent.changeText(await screen.findByLabelText('Action'), 'Weigh every box');
  // The responsible person is still missing, and without one an action can't be submitted.
  expect(submit()).toBeDisabled();
  // The screens are built anew, so the text can't come from a component's own state; it has to
  // have been kept outside.
  await app.remakeScreens();
  expect(await screen.findByDisplayValue('Weigh every box')).toBeOnTheScreen();
  await fireEvent.changeText(screen.getByLabelText('Responsible Person'), 'Ben');
  await app.world.disturb({ path: `${PLANS}/visits/**`, status: 503 });
  await fireEvent.press(submit());
  await waitFor(() => expect(app.notice().title).toBe('Error: Unable to create action plan'));
  await app.dispatch(closeModal());
  // Nobody finishes the plan and takes it for saved.
  await app.shows('Not saved yet: Weigh every box');
  // Finishing the plan asks first, because the refused action is still unsaved.
  await press('Done');
  expect(app.notice()).toMatchObject({
    title: 'mobile.visit.actionPlan.create.goBack.confirm.title',
  });
  await app.dispatch(closeModal());

  await press(/^Add Action: /);
  expect(await screen.findByDisplayValue('Weigh every box')).toBeOnTheScreen();
  // The answer is lost on the way: the action is there all the same, and only once.
  await app.world.disturb({ path: `${PLANS}/visits/**`, lose: 'answer' });
  await fireEvent.press(submit());
  await says('Action has been added');
  await app.shows('Weigh every box');

  // From here on the same action is edited: leaving with a changed name asks first, and a refused
  // save must not lose the name.
  await press(/^Edit Action: /);
  await fireEvent.changeText(await screen.findByLabelText('Responsible Person'), 'Mia');
  await act(async () => goBack());
  expect(app.notice()).toMatchObject({
    title: 'mobile.visit.actionPlan.create.goBack.confirm.title',
  });
  await app.dispatch(closeModal());
  // The back end's own message has to appear as the subtitle of the notice.
  const refusal = { message: 'The plan is closed.' };
  await app.world.disturb({ method: 'PUT', path: `${PLANS}/**`, status: 409, body: refusal });
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  const told = { title: 'Error: Unable to edit action', subtitle: refusal.message };
  await waitFor(() => expect(app.notice()).toMatchObject(told));
  // The form is opened again and saved without typing, so Mia can only have come from the kept
  // texts.
  await press(/^Edit Action: /);
  await fireEvent.press(await screen.findByRole('button', { name: 'Save' }));
  await says('Action has been edited');
  await app.shows('Mia');
  // Two calls: the one refused with 503 and the one whose answer was lost. Saving the edits went
  // by PUT.
  expect(await app.world.calls('POST', `${PLANS}/visits/**`)).toHaveLength(2);

  await app.leave();
  expect(app.getState().actionPlan).toEqual({ activeActionPlanVisitId: 0, storeId: 0 });
  expect(app.getState().unsavedActions).toEqual({});
});

it('adds an action once, also when a busy phone is pressed twice or the connection goes with the answer', async () => {
  const app = await open();
  await press(/^Add Action: /);
  await fireEvent.changeText(await screen.findByLabelText('Action'), 'Weigh');
  await fireEvent.changeText(screen.getByLabelText('Responsible Person'), 'Ben');
  await loseTouch(app);
  const button = await screen.findByRole('button', { name: 'Add Action' });
  const submit = () => fireEvent.press(button);
  const finish = () => fireEvent.changeText(screen.getByLabelText('Action'), 'Weigh every box');
  // The last change of the text and both presses come right after one another. The action must
  // carry the newest text and still be posted once.
  await atOnce(finish, submit, submit);
  await app.shows(`${UNCLEAR}: Weigh every box`);
  await waitFor(() => expect(app.notice().title).toBe(UNCLEAR));

  await app.world.clearFaults();
  // With the faults gone the app is made to ask what became of the action, which then appears
  // without a second POST.
  await app.dispatch(askAfterSteps());
  await app.shows('Weigh every box');
  expect(await app.world.calls('POST', `${PLANS}/visits/**`)).toHaveLength(1);
});

/**
 * Searches both levels by the action's text. It gives undefined while there is no such action,
 * which keeps a surrounding waitFor waiting.
 */
const statusOf = (app: TApp, action: string) =>
  Object.values(selectDeviations(app.getState()) ?? {})
    .flatMap((deviations) => deviations.flatMap(({ actions }) => actions))
    .find((one) => one.action === action)?.status;

/**
 * Leaves the form open and unsent, so that each test can choose between saving a draft and adding
 * the action.
 */
const enter = async (action: string) => {
  await press(/^Add Action: /);
  await fireEvent.changeText(await screen.findByLabelText('Action'), action);
  await fireEvent.changeText(screen.getByLabelText('Responsible Person'), 'Ben');
};

it('makes an action of a draft that has arrived unheard, and leaves one alone that was given up', async () => {
  const app = await open();
  await enter('Weigh');
  await loseTouch(app);
  await press('Save as Draft');
  await app.shows(`${UNCLEAR}: Weigh`);
  await app.dispatch(closeModal());
  await press(/^Add Action: /);
  await app.world.clearFaults();
  // The back end already has Weigh as a draft. Adding it now must turn that one into an action in
  // progress.
  await press('Add Action');
  await waitFor(() => expect(statusOf(app, 'Weigh')).toBe('IN_PROGRESS'));

  await enter('Wipe');
  await loseTouch(app);
  await press('Add Action');
  await app.shows(`${UNCLEAR}: Wipe`);
  await app.dispatch(closeModal());
  await press(/^Add Action: /);
  await act(async () => goBack());
  expect(app.notice().subtitle).toBe('mobile.common.unclear.leave');
  const { confirmButton } = selectModalParams<TConfirmV3Params>(app.getState());
  const close = () => void app.dispatch(closeModal());
  // The handler of the confirm button is called directly, with a function that closes the notice,
  // and stands for the coach's consent to leave.
  await act(async () => confirmButton?.[0]?.event?.(close, jest.fn()));
  await app.world.clearFaults();
  await enter('Warm up');
  await press('Add Action');
  await waitFor(() => expect(statusOf(app, 'Warm up')).toBe('IN_PROGRESS'));
  // Giving up the form doesn't take back what was sent: Wipe has arrived, so it turns up beside
  // Warm up once the app asks.
  await app.dispatch(askAfterSteps());
  await waitFor(() => expect(statusOf(app, 'Wipe')).toBe('IN_PROGRESS'));
  expect(statusOf(app, 'Weigh')).toBe('IN_PROGRESS');
  expect(app.getState().unsavedActions).toEqual({});
});

it('saves another draft beside one that has arrived unheard', async () => {
  const app = await open();
  await loseTouch(app);
  await enter('Weigh');
  await press('Save as Draft');
  await app.shows(`${UNCLEAR}: Weigh`);
  await app.dispatch(closeModal());
  await enter('Weigh every box');
  await app.world.clearFaults();
  await press('Save as Draft');
  // The first press brings out that Weigh has arrived. The new text stays in the form, and it
  // takes a second press to save it as a draft of its own.
  await waitFor(() => expect(app.notice().title).toBe('What you sent before has arrived'));
  await app.dispatch(closeModal());

  await press(/^Add Action: /);
  expect(await screen.findByDisplayValue('Weigh every box')).toBeOnTheScreen();
  await press('Save as Draft');
  await waitFor(() => expect(statusOf(app, 'Weigh every box')).toBe('DRAFT'));
  expect(statusOf(app, 'Weigh')).toBe('DRAFT');
  expect(app.getState().unsavedActions).toEqual({});
});

// Each row gives the text to save in the reopened form and whether the plan can be loaded when the
// screens are built anew. Without a text the app is left instead of saving.
it.each([
  ['saved once more', 'Weigh', true],
  ['saved once more, though the plan couldn’t be loaded', 'Weigh', false],
  ['changed', 'Weigh every box', true],
  ['left by the end of the session', undefined, true],
])(
  'makes no second action of one whose form is open again as it arrives, and is %s',
  async (_, text, isLoaded) => {
    const app = await open();
    await enter('Weigh');
    await loseTouch(app);
    await press('Add Action');
    await app.shows(`${UNCLEAR}: Weigh`);
    await app.dispatch(closeModal());
    await press(/^Add Action: /);
    expect(await screen.findByDisplayValue('Weigh')).toBeOnTheScreen();
    const arrive = async () => {
      await app.world.clearFaults();
      await app.dispatch(askAfterSteps());
    };
    // Passing arrive along lets the action turn up in the course of rebuilding. In the other case
    // the faults last until the plan is seen to be missing, and the action arrives after that.
    await app.remakeScreens(isLoaded ? arrive : undefined);
    if (!isLoaded) {
      await waitFor(() => expect(selectDeviations(app.getState())).toBeUndefined());
      await arrive();
    }
    await waitFor(() => expect(statusOf(app, 'Weigh')).toBe('IN_PROGRESS'));
    if (text) {
      await fireEvent.changeText(screen.getByLabelText('Action'), text);
      // The button is called Save by now: the form was opened for a new action and has become the
      // edit form of the one that arrived. Were it still a form for a new one, the count of POST
      // calls below would be two.
      await press('Save');
      await waitFor(() => expect(selectSnackbarState(app.getState()).text).toMatch(/edited$/));
      expect(statusOf(app, text)).toBe('IN_PROGRESS');
    } else await app.leave();
    expect(await app.world.calls('POST', `${PLANS}/visits/**`)).toHaveLength(1);
    expect(app.getState().unsavedActions).toEqual({});
  },
);

// Nothing was sent here, so the texts exist nowhere else and must outlast the session. In the
// tests before, the action had reached the back end and nothing was to remain.
it('keeps what is being entered where the session ends over it', async () => {
  const app = await open();
  await enter('Weigh');
  await app.leave();
  const kept = Object.values(app.getState().unsavedActions);
  expect(kept).toMatchObject([{ action: 'Weigh', assignee: 'Ben' }]);
});
