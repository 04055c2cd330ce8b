import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '@/app/testing/openScreen';
import { createVisitSuccess } from '../../VisitCreation/actions';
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
