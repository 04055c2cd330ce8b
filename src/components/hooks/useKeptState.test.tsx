/*
 * Fills in a form with two kept fields, has its screen made anew twice, then leaves and reopens
 * it. Both fields share one route, so their names alone keep their entries apart.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { useKeptState } from './useKeptState';

function Form() {
  const [reason, setReason] = useKeptState('reason', '');
  const [place, setPlace] = useKeptState('place', 'Kitchen');
  return (
    <>
      <TextInput accessibilityLabel="Reason" value={reason} onChangeText={setReason} />
      <TextInput accessibilityLabel="Place" value={place} onChangeText={setPlace} />
    </>
  );
}

it('keeps what was entered each time that the screen is made anew, until its user leaves it', async () => {
  const app = await openScreen(Form);
  await fireEvent.changeText(screen.getByLabelText('Reason'), 'Door seal torn');
  // Two rounds, because a remade screen deletes its entry once it has read it: "Reason", typed
  // only once, must be kept again from the restored state.
  for (const place of ['Cold store', 'Yard']) {
    await fireEvent.changeText(screen.getByLabelText('Place'), place);
    await app.remakeScreens();
    expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Door seal torn');
    expect(screen.getByLabelText('Place')).toHaveDisplayValue(place);
  }
  await app.openAgain(() => screen.findByLabelText('Reason'));
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('');
});
