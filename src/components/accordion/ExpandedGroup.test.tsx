/*
 * Checks groups of rows, single rows and the callback after an opening. `row` writes the id into
 * both the header and the content, so a test presses a header by its text and learns from the
 * content texts which rows are open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { use } from 'react';
import { Text } from 'react-native';
import { ExpandedGroup, ExpandedGroupContext, ExpandedItem } from './ExpandedGroup';

const row = (id?: number, onExpandCallback?: () => void) => (
  <ExpandedItem
    key={id}
    id={id}
    expandHeader={<Text>{`row ${id}`}</Text>}
    onExpandCallback={onExpandCallback}
  >
    <Text>{`content ${id}`}</Text>
  </ExpandedItem>
);
/**
 * Uses the group's context as any child can. In the test below `allItemsId[0]` is 1, the id of the
 * row before it.
 */
function Opener() {
  const { onItemChange, allItemsId } = use(ExpandedGroupContext);
  return <Text onPress={() => onItemChange(allItemsId[0])}>open</Text>;
}

const shown = () => screen.queryAllByText(/content/).map(({ props }) => props.children);
const press = (id?: number) => fireEvent.press(screen.getByText(`row ${id}`));

it('has at most one open row, the first one to begin with', async () => {
  await render(<ExpandedGroup>{[1, 2, 3].map((id) => row(id))}</ExpandedGroup>);
  expect(shown()).toEqual(['content 1']);
  await press(2);
  expect(shown()).toEqual(['content 2']);
  await press(2);
  expect(shown()).toEqual([]);
});

it('opens a row from outside, also one that was closed by hand', async () => {
  await render(
    <ExpandedGroup>
      {row(1)}
      <Opener />
    </ExpandedGroup>,
  );
  await press(1);
  expect(shown()).toEqual([]);
  await fireEvent.press(screen.getByText('open'));
  expect(shown()).toEqual(['content 1']);
});

it('outside a group opens and closes by itself, but never with an id', async () => {
  await render(
    <>
      {row()}
      {row(5)}
    </>,
  );
  // Without a group the context's open id is the one that stands for no id. The row without an id
  // matches it and starts open; row 5 never does, so its press changes nothing in sight.
  await press(5);
  expect(shown()).toEqual(['content undefined']);
  await press();
  expect(shown()).toEqual([]);
});

it('tells once for each opening that the content has got its place', async () => {
  jest.useFakeTimers();
  const onExpand = jest.fn();
  await render(<ExpandedGroup>{[row(1), row(2, onExpand)]}</ExpandedGroup>);
  // Fires the layout event by hand, then runs the timers, since the callback waits in a
  // `setTimeout`.
  const layOut = async () => {
    const { parent } = screen.getByText('content 2');
    if (parent) await fireEvent(parent, 'layout', {});
    await act(() => jest.runAllTimers());
  };
  await press(2);
  await layOut();
  await layOut();
  expect(onExpand).toHaveBeenCalledTimes(1);
  // Closing unmounts the content, and its note that it was laid out goes with it. The reopened
  // content therefore reports again, and the count goes from 1 to 2.
  await press(2);
  await press(2);
  await layOut();
  expect(onExpand).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
