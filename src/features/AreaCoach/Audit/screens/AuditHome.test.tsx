import { fireEvent, screen } from '@testing-library/react-native';
import { atOnce } from '@/app/testing/atOnce';
import { openScreen } from '@/app/testing/openScreen';
import { createVisitSuccess } from '../../VisitCreation/actions';
import { selectVisitById } from '../selectors';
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
