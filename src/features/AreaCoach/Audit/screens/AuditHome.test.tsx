import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { closeModal } from '@/components/modals/actions';
import { networkManager } from '@/network/networkManager';
import { createVisitSuccess } from '../../VisitCreation/actions';
import { deleteActiveVisitSuccess, fetchActiveVisits } from '../../Visits/actions';
import { fetchActiveVisit, fetchActiveVisitSuccess } from '../actions';
import { getActiveVisit } from '../api';
import { EAuditRoutes } from '../constants';
import { AuditNavigator } from '../navigator';
import { selectVisitById } from '../selectors';
import { findNode } from '../tree';
import { AuditHome } from './AuditHome';

it('doesn’t take a Smart Visit for loaded that is stored from before it had its questions', async () => {
  const app = await openScreen(AuditHome, {
    user: 'rosa.delgado',
    params: { visitId: 7004, visitTypeName: 'Smart Visit' },
    prepare: (world) => world.disturb({ path: 'v1/visits/7004', status: 503, times: 'always' }),
  });
  await app.dispatch(createVisitSuccess({ response: { id: 7004, standards: [] } }));
  await app.shows('Unable to fetch standards');
  await app.world.clearFaults();
  await fireEvent.press(screen.getByText('Try again'));
  expect((await screen.findAllByRole('tab')).length).toBeGreaterThan(0);
});

it('begins its coach’s day of being signed in anew: nobody is sent to the login in the middle of a visit', async () => {
  const prolong = jest.spyOn(networkManager, 'prolongSignIn');
  await openScreen(AuditHome, { user: 'rosa.delgado', params: { visitId: 7001 } });
  expect(prolong).toHaveBeenCalled();
});

it('stays open when it was left and opened again at once', async () => {
  const { openAgain } = await openScreen(AuditHome, {
    user: 'rosa.delgado',
    params: { visitId: 7003, visitTypeName: 'Classic Crust' },
  });
  const isThere = () => screen.findAllByRole('tab');
  await isThere();
  await openAgain(isThere);
  expect(screen.queryAllByRole('tab')).not.toEqual([]);
});

it('opens a visit whose form has lost the area in which its coach went on', async () => {
  const visitId = 7003;
  const app = await openScreen(AuditHome, {
    user: 'rosa.delgado',
    params: { visitId, visitTypeName: 'Classic Crust' },
  });
  await screen.findAllByRole('tab');
  const visit = await getActiveVisit(visitId);
  const done = [1, 2].map((id) => ({ id, standards: [] }));
  const open = { id: 3, name: 'Gone', standards: [{ id: 4, standards: [{ id: 5 }] }] };
  await app.dispatch(deleteActiveVisitSuccess(visitId));
  await app.dispatch(
    fetchActiveVisitSuccess({ ...visit, standards: [...done, open] }, { visitId }),
  );
  await app.shows('Gone');
  await app.dispatch(fetchActiveVisitSuccess(visit, { visitId }));
  await app.openAgain(() => screen.findAllByRole('tab'));
  expect(screen.queryByText('Gone')).toBeNull();
  const { progress } = selectVisitById(app.getState(), visitId) ?? {};
  expect(progress?.nextStandardToAnswerKey).toBe('0_1_1');
  expect((await screen.findAllByLabelText(/^Add General Comment: /)).length).toBeGreaterThan(0);
});

it('lets nobody finish a visit whose form can’t be read whole, and asks as often as “Finish Visit” is pressed', async () => {
  const [user, path] = ['rosa.delgado', 'v1/visits/7003'];
  const params = { visitId: 7003, visitTypeName: 'Classic Crust' };
  const app = await openScreen(AuditNavigator, {
    user,
    params: { screen: EAuditRoutes.AuditHome, params },
  });
  const { idToken } = await app.world.signIn(user);
  const { body } = await app.world.ask('GET', `/${path}`, undefined, idToken);
  const [{ standards: pages, ...area }] = body.standards;
  /** Only the first page, which is answered. */
  const serve = async (...others: object[]) => {
    const standards = [{ ...area, standards: pages.slice(0, 1) }, ...others];
    await app.world.clearFaults();
    await app.world.disturb({ path, status: 200, body: { ...body, standards }, times: 'always' });
    await app.dispatch(fetchActiveVisit(undefined, params));
  };
  await serve({ name: 'An area without an id' });
  await app.shows(/form couldn’t be read/);
  expect(screen.queryByText('Finish Visit')).toBeNull();
  await serve();
  const finish = await app.shows('Finish Visit');

  // Pressed twice, it asks twice: each “Back” answers one question, and a “yes” both.
  const press = () => fireEvent.press(finish);
  const questions = () => {
    const { isVisible, queue } = app.getState().modal;
    return Number(isVisible) + queue.length;
  };
  const askedTwice = () => waitFor(() => expect(questions()).toBe(2), { timeout: 10_000 });
  await atOnce(press, press);
  await askedTwice();
  await app.dispatch(closeModal());
  expect(questions()).toBe(1);
  await app.dispatch(closeModal());
  await atOnce(press, press);
  await askedTwice();
  await app.confirm();
  expect(questions()).toBe(0);
});

it('names levels as the restaurant’s country does, and asks at once what “Other” is', async () => {
  const params = { visitId: 7021, visitTypeName: 'Perfect Ops' };
  const app = await openScreen(AuditNavigator, {
    user: 'helen.ward',
    params: { screen: EAuditRoutes.AuditHome, params },
  });
  await screen.findAllByRole('tab');
  await app.dispatch(fetchActiveVisits());
  await fireEvent.press(await app.shows(/^SIG\. The walk-in cooler/));

  const visit = await getActiveVisit(params.visitId);
  const [answer] = Object.values(
    selectVisitById(app.getState(), params.visitId)?.pickLists ?? {},
  ).flat();
  const node = findNode(visit.standards, answer?.id ?? 0);
  Object.assign(node ?? {}, { name: 'Other', keyName: 'Other', photoCommentType: undefined });
  await app.dispatch(fetchActiveVisitSuccess(visit, params));
  await fireEvent.press(screen.getByLabelText(/^Add .*: Other$/));
  expect(await screen.findByLabelText('Please specify “Other”')).toBeOnTheScreen();
});

it.each([
  ['keeps the half comment of a coach who is led away', 'The edge is', []],
  ['saves all of a comment, also when a busy phone draws it last', 'The edge is', ['Save']],
  ['forgets a comment that is cancelled', undefined, ['Cancel']],
])('%s', async (_, kept, presses) => {
  const app = await openScreen(AuditHome, {
    user: 'rosa.delgado',
    params: { visitId: 7003, visitTypeName: 'Classic Crust' },
  });
  const [button] = await screen.findAllByLabelText(/^Add General Comment: /);
  if (button) await fireEvent.press(button);
  const field = await screen.findByLabelText('Add General Comment');
  await fireEvent.changeText(field, 'The');
  await atOnce(
    () => fireEvent.changeText(field, 'The edge is'),
    ...presses.map((name) => () => fireEvent.press(screen.getByText(name))),
  );
  await screen.unmount();
  const { standardComment = {} } = selectVisitById(app.getState(), 7003) ?? {};
  expect(Object.values(standardComment).map(({ text }) => text)).toEqual(kept ? [kept] : []);
});
