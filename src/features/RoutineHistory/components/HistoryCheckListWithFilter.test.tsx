import { combineReducers } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { profileReducer } from '@/auth/profile/reducer';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { featureToggleReducer } from '@/config/featureToggles/reducer';
import { checklistsReducer } from '@/features/Routines/reducer';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { startFakeServer } from '@/network/testing/fakeServer';
import { createLoadingReducer } from '@/state/loading';
import { startStore } from '@/state/testing/startStore';
import { fetchAllStores } from '../filters/actions';
import { historyFiltersReducer } from '../filters/reducer';
import { routineHistorySaga } from '../sagas';
import { HistoryCheckListWithFilter } from './HistoryCheckListWithFilter';

const reducer = combineReducers({
  checklists: checklistsReducer,
  historyFilters: historyFiltersReducer,
  featureToggles: featureToggleReducer,
  profile: profileReducer,
  network: networkReducer,
  loading: createLoadingReducer(),
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const SEARCH = 'POST checklists/search';
const TOTAL = 30;

it('lists the routines of several restaurants page by page, and of those that are chosen', async () => {
  const server = startFakeServer({
    'GET checklists/search/criteria/names': () => ({ body: { names: [] } }),
    'GET v1/users/dashboard/stores': () => ({
      body: [
        { id: 5, storeName: 'Harbour Street' },
        { id: 6, storeName: 'Abbey Square' },
      ],
    }),
    [SEARCH]: ({ query }) => {
      const offset = Number(query.get('offset'));
      const items = Array.from({ length: Math.min(20, TOTAL - offset) }, (_, index) => ({
        id: offset + index,
        name: `Routine ${offset + index}`,
        storeName: 'Abbey Square',
        status: 'COMPLETED',
      }));
      return { body: { items, totalElements: TOTAL } };
    },
  });
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const app = startStore(reducer, routineHistorySaga);
  await act(async () => app.dispatch(fetchAllStores({})));
  const open = jest.fn();
  await render(
    <Provider store={app.store}>
      <BottomSheetProvider>
        <HistoryCheckListWithFilter handleItemPress={open} />
      </BottomSheetProvider>
    </Provider>,
  );
  const press = (name: string) => fireEvent.press(screen.getByText(name));
  expect(await screen.findByText('Routine 0 @ Abbey Square')).toBeOnTheScreen();
  expect(screen.queryByText('Routine 20 @ Abbey Square')).toBeNull();

  // The end of the list is reached.
  await press('Try again');
  await press((await screen.findByText('Routine 29 @ Abbey Square')).children.join(''));
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ id: 29 }), undefined);
  expect(screen.queryByText('Try again')).toBeNull();

  await press('Restaurant Name');
  await press('Abbey Square');
  await press('Done');
  await screen.findByText('Try again');
  await press('Try again');
  expect(await screen.findByText('Routine 29 @ Abbey Square')).toBeOnTheScreen();
  const searches = server
    .requestsTo(SEARCH)
    .map(({ body, query }) => [query.get('offset'), JSON.parse(String(body)).storeIds]);
  expect(searches).toEqual([
    ['0', [5, 6]],
    ['20', [5, 6]],
    ['0', [6]],
    ['20', [6]],
  ]);
});
