/*
 * Checks the height and the counter of the multiline field, and the test ids of the search field.
 * The size events are made by hand with a content height of 98, which the two borders of 1 bring
 * to 100.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MultilineTextInput } from './MultilineTextInput';
import { SearchBar } from './SearchBar';

const field = () => screen.getByTestId('field');

/**
 * Hands the typed text back as `value`, as a form would; the test of pasting needs that.
 */
function Comment() {
  const [value, setValue] = useState('');
  return <MultilineTextInput testID="field" autoHeight value={value} onChangeText={setValue} />;
}

it('grows with its content, and is as small as at first once it is empty', async () => {
  // Both measurements report the same 98, so only the empty value can explain the second height,
  // the default 50.
  const draw = (value: string) => <MultilineTextInput testID="field" autoHeight value={value} />;
  const heights: number[] = [];
  const measure = async () => {
    await fireEvent(field(), 'contentSizeChange', { nativeEvent: { contentSize: { height: 98 } } });
    heights.push(StyleSheet.flatten(field().props.style).height);
  };
  await render(draw('The walk-in\nis warm'));
  await measure();
  await screen.rerender(draw(''));
  await measure();
  expect(heights).toEqual([100, 50]);
});

it('is at once high enough for a text pasted into the empty field', async () => {
  await render(<Comment />);
  // Both handlers run in one `act`, the size first, so their updates are drawn together. Drawn
  // alone, the size would meet a value that is still empty and be dropped.
  await act(async () => {
    const { onContentSizeChange, onChangeText } = field().props;
    onContentSizeChange({ nativeEvent: { contentSize: { height: 98 } } });
    onChangeText('The walk-in\nis warm');
  });
  expect(StyleSheet.flatten(field().props.style).height).toBe(100);
});

it('counts only against a limit', async () => {
  await render(<MultilineTextInput showCounter value={undefined} maxLength={500} />);
  expect(screen.getByText('0 / 500')).toBeOnTheScreen();
  await screen.rerender(<MultilineTextInput showCounter value="abc" />);
  // Without a limit the length of "abc" must not appear either.
  expect(screen.queryByText(/3/)).toBeNull();
});

it('gives the search field its test id, unless the caller has another', async () => {
  await render(
    <>
      <SearchBar value="" />
      <SearchBar value="" testID="stores" />
    </>,
  );
  expect(screen.getByTestId('SearchBar_TextInput')).toBeOnTheScreen();
  expect(screen.getByTestId('stores')).toBeOnTheScreen();
});
