/*
 * Shows team members their profile with the store's number as its only fact, without achievements
 * or refreshing.
 */
import { useSelector } from 'react-redux';
import { selectProfileStores } from '@/auth/profile/selectors';
import { AppIcons } from '@/components/icons/AssetsManager';
import { InfoRow } from '../components/InfoRow';
import { ProfilePage } from '../components/ProfilePage';

export function TeamMemberAppGeneralInfo() {
  // Taken from the first store; undefined without any.
  const storeNumber = useSelector(selectProfileStores)?.[0]?.internalStoreNumber;
  return (
    <ProfilePage
      facts={storeNumber && <InfoRow iconName={AppIcons.Restaurant} text={storeNumber} />}
    />
  );
}
