import { type RouteProp, useRoute } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import {
  selectAssignedStore,
  selectSelectedBrand,
  selectUserOperationalRole,
} from '@/auth/profile/selectors';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { InfoRow } from '../components/InfoRow';
import { ProfilePage } from '../components/ProfilePage';

type TParams = { canShowStore?: boolean };

/** The profile of shift managers and area coaches. */
export function GeneralInfo() {
  const { canShowStore = true } = useRoute<RouteProp<{ profile?: TParams }>>().params ?? {};
  const operationalRole = useSelector(selectUserOperationalRole);
  const store = useSelector(selectAssignedStore);
  const brand = useSelector(selectSelectedBrand);

  return (
    <ProfilePage>
      <InfoRow iconName={AppIcons.Profile} text={operationalRole} />
      {canShowStore && <InfoRow iconName={AppIcons.Restaurant} text={store?.storeName} />}
      {brand === EPrimaryBrand.QVR && (
        <InfoRow
          iconName={AppIcons.QvrProfileBrand}
          text={brand}
          guide={translate('mobile.profile.change.brand.guide')}
        />
      )}
    </ProfilePage>
  );
}
