/*
 * Checks where the details icon leads: a web address goes to navigation, other text into the
 * modal, and an empty text has no icon. Navigation is mocked while the modal's reducer runs in a
 * real store, so results are read from the mock's calls and from the state.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { modalReducer } from '@/components/modals/reducer';
import { selectModal } from '@/components/modals/selectors';
import { navigate } from '@/navigation/service';
import { DescriptionWithDetails } from './DescriptionWithDetails';

jest.mock('@/navigation/service');

async function start(detailsText: string) {
  const store = configureStore({ reducer: { modal: modalReducer } });
  await render(
    <Provider store={store}>
      <DescriptionWithDetails description="Cooler" detailsTitle="Help" detailsText={detailsText} />
    </Provider>,
  );
  // A function rather than a value, so that the state is read after the press.
  return { modal: () => selectModal(store.getState()) };
}
const icon = () => screen.queryByRole('button', { name: 'Details: Help' });
const press = async () => {
  const found = icon();
  if (found) await fireEvent.press(found);
};

it('opens a web page for a web address', async () => {
  const { modal } = await start('https://wiki.example/cooler');
  await press();
  expect(navigate).toHaveBeenCalledWith('CONTENT_WEB_VIEW', {
    headerLeftTitle: 'Help',
    url: 'https://wiki.example/cooler',
    showBackButton: true,
  });
  expect(modal().isVisible).toBe(false);
});

// The text has to be a web address as a whole: another scheme, or an address inside a sentence,
// ends up in the modal.
it.each(['Note: rinse first', 'javascript:alert(1)', 'See https://wiki.example'])(
  'shows "%s" as a text',
  async (detailsText) => {
    // The test above has called this mock, and a call left over from it would break the check
    // below.
    jest.mocked(navigate).mockClear();
    const { modal } = await start(detailsText);
    await press();
    expect(navigate).not.toHaveBeenCalled();
    expect(modal()).toMatchObject({ name: 'DESCRIPTION_DETAILS', params: { detailsText } });
  },
);

it('has no icon without details', async () => {
  await start('');
  expect(icon()).toBeNull();
});
