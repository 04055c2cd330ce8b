/*
 * Renders the menu of a quality visit and checks that a guide counts only once it has text: first
 * with a guide record that has none, then with one that has.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { fetchActiveVisitSuccess, setActiveVisitId, setAuditGuides } from '../Audit/actions';
import { MoreActions } from './MoreActions';

const GUIDE = 'How to conduct this visit?';
const visitName = 'Stuffed Crust';
const Menu = () => <MoreActions visitId={7003} visitType={visitName} />;

it('has a guide only for visits of which somebody has written one', async () => {
  const { dispatch, shows } = await openScreen(Menu, { user: 'rosa.delgado' });
  const visit = { id: 7003, visitTypeName: visitName, scoreMatrix: 'QA' as const, standards: [] };
  await dispatch(fetchActiveVisitSuccess(visit, { visitId: 7003 }));
  await dispatch(setActiveVisitId(7003));
  await dispatch(setAuditGuides([{ visitName }]));
  await fireEvent.press(screen.getByRole('button', { name: 'More' }));
  await shows('Visit Information');
  expect(screen.queryByText(GUIDE)).toBeNull();
  // With no translation for this visit's name the key itself comes back, and it mustn't pass for
  // the guide's text.
  expect(screen.queryByText(/^guidance/)).toBeNull();

  // Nothing is pressed after this: the sheet opens by itself when text arrives.
  await dispatch(setAuditGuides([{ visitName, localizedContent: 'Bring a ruler.' }]));
  await shows('Bring a ruler.');
});
