/*
 * Covers the search in the list and the shared sheet, which is reached through `useBottomSheet`
 * inside a real `BottomSheetProvider`. Content is set with `setBottomSheetOptions`, and what is
 * then on the screen is checked.
 */
import { BottomSheetModal } from '@gorhom/bottom-sheet';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { BottomSheetListInner } from './BottomSheetListInner';
import { BottomSheetProvider, useBottomSheet } from './BottomSheetProvider';

it('shows the items that fit the search text', async () => {
  // Only the item is lowered here. 'ABB' finds 'Abbey Road' because the component hands over
  // 'abb'.
  const filterFunction = jest.fn((item: string, text: string) => item.toLowerCase().includes(text));
  await render(
    <BottomSheetListInner
      data={['Abbey Road', 'Kings Cross']}
      renderListItem={({ item }) => <BaseText>{item}</BaseText>}
      useDefaultFilterComponent
      filterFunction={filterFunction}
    />,
  );
  const search = (text: string) =>
    fireEvent.changeText(screen.getByTestId('SearchBar_TextInput'), text);

  await search('ABB');
  expect(screen.getByText('Abbey Road')).toBeOnTheScreen();
  expect(screen.queryByText('Kings Cross')).toBeNull();
  await search('nowhere');
  expect(screen.getByText('No data to show')).toBeOnTheScreen();
  // Forgets the calls of the earlier searches, so the last check counts only those made for the
  // empty text.
  filterFunction.mockClear();
  await search('');
  expect(screen.getByText('Kings Cross')).toBeOnTheScreen();
  expect(filterFunction).not.toHaveBeenCalled();
});

it('gives the shared sheet the content that was asked for last', async () => {
  const { result } = await renderHook(() => useBottomSheet(), { wrapper: BottomSheetProvider });
  await act(async () => result.current.setBottomSheetOptions({ body: <BaseText>Guide</BaseText> }));
  expect(screen.getByText('Guide')).toBeOnTheScreen();
  await act(async () =>
    result.current.setBottomSheetOptions({
      title: 'Guide',
      sheetData: [1, 2],
      bottomSheetProps: {
        title: 'Items',
        renderListItem: ({ item }) => <BaseText>Item {item}</BaseText>,
      },
    }),
  );
  // The body is gone, and no title 'Guide' takes its place: `bottomSheetProps` is spread after
  // `title`, so 'Items' wins.
  expect(screen.queryByText('Guide')).toBeNull();
  expect(screen.getByText('Item 2')).toBeOnTheScreen();
});

it('takes one choice: a double tap can meet another row of the sheet that slides away', async () => {
  const slideAway = jest.spyOn(BottomSheetModal.prototype, 'dismiss').mockReturnValue(undefined);
  const { result } = await renderHook(() => useBottomSheet(), { wrapper: BottomSheetProvider });
  const chosen: string[] = [];
  const renderListItem = ({ item }: { item: string }) => (
    <PressableOpacity
      onPress={() => {
        chosen.push(item);
        result.current.handleClose();
      }}
    >
      <BaseText>{item}</BaseText>
    </PressableOpacity>
  );
  const sheetData = ['Morning', 'Evening'];
  await act(async () =>
    result.current.setBottomSheetOptions({ sheetData, bottomSheetProps: { renderListItem } }),
  );
  await act(async () => result.current.handleOpen());
  await fireEvent.press(screen.getByText('Evening'));
  // This press comes after the sheet was told to close. It must not reach the row's handler at
  // all, or 'Morning' would be in `chosen` too.
  await fireEvent.press(screen.getByText('Morning'));
  expect(slideAway).toHaveBeenCalledTimes(1);
  expect(chosen).toEqual(['Evening']);
  // The spy sits on the prototype, which other sheets in this process share.
  slideAway.mockRestore();
});
