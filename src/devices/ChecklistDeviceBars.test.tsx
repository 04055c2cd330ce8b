/*
 * Checks that the bars for sensors and for the thermometer show up once, though two groups have a
 * question that both kinds of device can answer. It renders the groups, switches dynamic routines
 * on and then puts the routine into the store. The sensors need only the profile's permission,
 * while the thermometer also has to be among the restaurant's equipment, which arrives last.
 */
import { place, question, startRoutine } from '@play/startRoutine';
import { screen } from '@testing-library/react-native';
import { toggleFeatures } from '@/config/featureToggles/actions';
import { EFeatureToggleNames } from '@/config/featureToggles/constants';
import { QuestionGroup } from '@/features/Routines/dynamic/components/QuestionGroup';
import { fetchChecklistsV2Success } from '@/features/Routines/lists/actions';
import { fetchEquipmentSuccess } from '@/features/StoreProfile/actions';

it('stand above a group when that has the first question that they can answer', async () => {
  const { storeId, checklistId, sectionId } = place;
  const items = [
    question({
      type: { name: 'TEMPERATURE' },
      inputTypes: ['MFT', 'IOT'],
      equipment: 'FRIDGE',
      order: 1,
    }),
  ];
  // Both groups share the same items, so a check of the question alone would show the bars twice.
  const groups = [50, 51].map((id) => ({ id, name: `Coolers ${id}`, items }));
  const { dispatch } = await startRoutine([], {
    profile: { iOTSyncPermission: { value: 'TRUE' } },
    content: groups.map(({ id }) => <QuestionGroup key={id} {...place} groupId={id} />),
  });
  const name = EFeatureToggleNames.DEV_DYNAMIC_ROUTINE;
  // Merged into the toggles, so naming one of them is enough.
  await dispatch(toggleFeatures({ [name]: { name, isEnabled: true } }));
  const sections = [{ id: sectionId, name: 'Kitchen', groups }];
  await dispatch(
    fetchChecklistsV2Success(
      [{ id: checklistId, name: 'Start of shift', status: 'IN_PROGRESS', sections }],
      {
        storeId,
        shiftId: 9,
        status: '',
        type: 'MANDATORY_ROUTINE',
        stateKey: 'dataMandatoryRoutines',
      },
    ),
  );
  // One "Sync" for two groups: only one of them counts as the first.
  expect(screen.getAllByText('Sync')).toHaveLength(1);
  // No equipment is known yet, so the permission for the sensors must not bring up the
  // thermometer's bar.
  expect(screen.queryByText('Bluetooth thermometer')).toBeNull();

  const thermometer = { item: 'MULTI_FUNCTION_THERMOMETER', name: 'Thermometer', quantity: 1 };
  await dispatch(fetchEquipmentSuccess({ equipments: { 0: thermometer } }, { storeId }));
  expect(screen.getAllByText('Bluetooth thermometer')).toHaveLength(1);
});
