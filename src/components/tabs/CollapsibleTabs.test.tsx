/*
 * Checks when the contents of tabs are mounted, by a content that notes its name once it is.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { CollapsibleTabs } from './CollapsibleTabs';
import { CollapsedTabBarLabel } from './TabBar';

const built: string[] = [];

function Content({ name }: { name: string }) {
  // Runs at mounting, not at each render, so a content built twice would be noted twice. `void`
  // drops the number that `push` returns, as an effect may return only a cleanup.
  useEffect(() => void built.push(name), [name]);
  return <Text>{`content of ${name}`}</Text>;
}

it('builds a tab’s content when it is first shown, and keeps it', async () => {
  const tabs = ['Opening', 'Fryers', 'Closing'].map((name) => ({
    name,
    renderLabel: (tabLabelProps: { isFocused: boolean }) => (
      <CollapsedTabBarLabel label={name} tabLabelProps={tabLabelProps} />
    ),
    renderContent: () => <Content name={name} />,
  }));

  await render(<CollapsibleTabs tabs={tabs} />);
  expect(built).toEqual(['Opening']);
  await fireEvent.press(screen.getByText('Closing'));
  await fireEvent.press(screen.getByText('Opening'));
  expect(built).toEqual(['Opening', 'Closing']);
  expect(screen.getByText('content of Opening')).toBeVisible();
  // It is still in the tree but not displayed, hence `hidden: true` to find it.
  expect(screen.getByText('content of Closing', { hidden: true })).not.toBeVisible();

  // Only the tab not visited yet is added; the other two aren't mounted anew.
  await screen.rerender(<CollapsibleTabs tabs={tabs} isLazy={false} />);
  expect(built).toEqual(['Opening', 'Closing', 'Fryers']);
});
