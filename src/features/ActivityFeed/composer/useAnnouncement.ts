import { useDispatch } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { device } from '@/platform/device';
import { keyValueStore } from '@/platform/keyValueStore';

/** Outlives the user: it is about the app on this device. */
const ANNOUNCED_IN = 'appVersion';

/** Tells once in each version of the app that an author has brought an audience along. */
export function useAnnouncement() {
  const dispatch = useDispatch();
  return async () => {
    const { appVersion } = device;
    const [announcedIn] = await keyValueStore.getItems([ANNOUNCED_IN]);
    if (announcedIn === appVersion) return;
    const params = { subtitle: 'mobile.feed.announcement' };
    dispatch(openModal({ name: EModals.BASE_MODAL, params }));
    await keyValueStore.setItems([[ANNOUNCED_IN, appVersion]]);
  };
}
