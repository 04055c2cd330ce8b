/*
 * Draws the navigator with tiny label and screen components that print their props, so the text on
 * screen tells which section and flags arrived.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import {
  SectionsTabNavigator,
  type TSectionScreenProps,
  type TSectionTabProps,
} from './SectionsTabNavigator';

const Tab = ({ label }: TSectionTabProps) => <Text>{label}</Text>;
const Screen = ({ sectionId, checklistId, isOverdue }: TSectionScreenProps) => (
  <Text>{`${checklistId}/${sectionId} ${isOverdue ? 'late' : 'in time'}`}</Text>
);

it('shows the section whose tab is pressed, and nothing for a routine without sections', async () => {
  // Both draws come from here, so they differ in nothing but the sections.
  const draw = (sections: { sectionId: number; name: string }[]) => (
    <SectionsTabNavigator
      sectionsNavigationConfig={sections}
      checklistId={7}
      isOverdue
      TabComponent={Tab}
      ScreenComponent={Screen}
    />
  );
  await render(
    draw([
      { sectionId: 1, name: 'Fryers' },
      { sectionId: 2, name: 'Walk-in' },
    ]),
  );
  // Before a press the first section shows: checklist 7, section 1 and overdue print "7/1 late".
  expect(screen.getByText('7/1 late')).toBeVisible();
  await fireEvent.press(screen.getByText('Walk-in'));
  expect(screen.getByText('7/2 late')).toBeVisible();

  await screen.rerender(draw([]));
  expect(screen.toJSON()).toBeNull();
});
