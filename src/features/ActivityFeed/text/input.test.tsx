/*
 * Types into the post's field on a test screen and checks what reaches the owner's state, the
 * caret and the post's tips. Composer holds that state and hands each drawn version to a variable
 * that the tests read. A change is sent as the field's whole text, so the steps build on one
 * another and their order counts.
 */
import { atOnce } from '@play/atOnce';
import { openScreen } from '@play/openScreen';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { connectionChange } from '@/network/connectivity/actions';
import { placeCaret } from '@/platform/StyledTextInput';
import { selectNewPostTips } from '../draft/selectors';
import { PostTextInput } from './PostTextInput';
import type { TMarkedText } from './types';

let written: TMarkedText;
function Composer() {
  const [text, setText] = useState<TMarkedText>({ text: '', mentions: [] });
  written = text;
  return <PostTextInput written={text} onChange={setText} />;
}

const type = (text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText('Write your update here'), text);
const lastCaret = () => jest.mocked(placeCaret).mock.lastCall?.[1];

it('offers whom an "@" may mean, and takes a name away as a whole', async () => {
  const { world } = await openScreen(Composer);
  await type('Hi @');
  await type('Hi @mia');
  await fireEvent.press(await screen.findByLabelText('Mia Hartley'));
  expect(written).toMatchObject({ text: 'Hi Mia Hartley ', mentions: [{ name: 'Mia Hartley' }] });
  // The name starts at 3 and has 11 characters, and the blank put behind it makes 15.
  expect(lastCaret()).toBe(15);
  expect(screen.queryByLabelText('Mia Hartley')).toBeNull();

  // Taking away the blank leaves the mention, which ends at 14. The next text lacks its last
  // letter, so the whole name goes and the caret moves to its start, 3.
  await type('Hi Mia Hartley');
  await type('Hi Mia Hartle');
  expect(written).toEqual({ text: 'Hi ', mentions: [] });
  expect(lastCaret()).toBe(3);
  await type('Hi @');
  await type('Hi @mia');
  await screen.findByLabelText('Mia Hartley');

  // Nobody is called so: it is no name, and isn't looked for any longer.
  const searches = async () => (await world.calls('GET', '**/users/search')).length;
  await type('Hi @');
  await type('Hi @8 pm');
  await waitFor(async () => expect(await searches()).toBe(3));
  await type('Hi @8 pm we');
  // Leaves time for a search that starts late, which would otherwise go unnoticed.
  await act(() => new Promise((resolve) => setTimeout(resolve, 700)));
  expect(await searches()).toBe(3);
});

it('keeps all that is typed over a name before the next drawing', async () => {
  await openScreen(Composer);
  await type('@');
  await type('@mia');
  await fireEvent.press(await screen.findByLabelText('Mia Hartley'));
  // Covers the name but not the blank behind it, so both texts typed next still end in that blank.
  const selection = { start: 0, end: 'Mia Hartley'.length };
  const field = screen.getByPlaceholderText('Write your update here');
  await fireEvent(field, 'selectionChange', { nativeEvent: { selection } });
  await atOnce(
    () => type('M '),
    () => type('My '),
  );
  expect(written).toEqual({ text: 'My ', mentions: [] });
});

it('goes on looking for somebody when a search fails: that says nothing about the name', async () => {
  const { world, dispatch } = await openScreen(Composer);
  const path = '**/users/search';
  await world.disturb({ path, status: 503 });
  await type('@');
  await type('@mia h');
  await waitFor(async () => expect(await world.calls('GET', path)).toHaveLength(1));
  // Nothing is typed after the failure: the connection's return alone has to bring the name up.
  await dispatch(connectionChange(false));
  await dispatch(connectionChange(true));
  await screen.findByLabelText('Mia Hartley');
});

it('attaches the tips that a text refers to, and says when there is no such tip', async () => {
  const app = await openScreen(Composer);
  await type('See [tip:12ab] and [tip:99zz]');
  expect(written.text).toBe('See   and  ');
  await waitFor(() =>
    expect(app.notice().subtitle).toBe('mobile.feed.createPost.tips.invalid.description'),
  );
  await waitFor(() =>
    expect(selectNewPostTips(app.getState())).toMatchObject([
      { tipId: '12ab', category: 'Routines' },
    ]),
  );
});
