/*
 * Shows a restaurant's assets as a form and saves what was changed. AssetsTab fetches the record
 * and, once there is one, hands it to AssetsForm, which keeps the entered values through
 * useRecordForm and passes one shared set of props to the sections below. BrandForm picks the
 * sections by the restaurant's brand, and Sensors is added when the profile allows it. Edits
 * travel back up through change, and the save sends the resulting values together with the seen
 * record that useRecordForm returns.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';
import { selectEnabledIot, selectStoreBrand } from '@/auth/profile/selectors';
import { BottomSaveButton } from '@/components/forms/BottomSaveButton';
import { useRecordForm } from '@/components/forms/useRecordForm';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { useProgress, useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { Loaded } from '@/components/status/Loaded';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { useUnsavedChanges } from '@/components/UnsavedChanges';
import { EPrimaryBrand } from '@/config/brands';
import { useIsShiftSupervisor } from '@/features/ShiftSelection/hooks';
import { translate } from '@/i18n/translate';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { createParentTestIDObject } from '@/utils/testIds';
import { assetsFetch, assetsUpdate } from '../actions';
import {
  changeAssets,
  findMissingAsset,
  isEqualAssets,
  rebaseAssets,
  type TAssetFlag,
} from '../assets';
import { AssetContainer, AssetItem } from '../components/assets/AssetItem';
import {
  Channels,
  DoughPlatforms,
  FrozenDough,
  Locations,
  type TAssetsFormProps,
} from '../components/assets/sections';
import { BottomPanel } from '../components/BottomPanel';
import { EAssetOption, EStoreProfileNavigatorRoute } from '../constants';
import { selectStoreAssets } from '../selectors';
import type { TStoreAssets, TStoreProfileParams } from '../types';

/**
 * Each name gets an object with its own testID; BrandForm puts one of them on the Channels
 * section, so a test can tell which brand's form is on screen.
 */
export const AssetsTabTestIDs = createParentTestIDObject('SelectAreaStore', [
  'AssetTabDVUS',
  'AssetTabDVI',
  'AssetTabDefault',
  'AssetTabQVR',
]);

/** What can be asked differs by brand. */
function BrandForm({ brand, ...form }: TAssetsFormProps & { brand?: EPrimaryBrand | null }) {
  // Frozen dough is asked of this brand alone, and it gets no question about dough platforms.
  // Channels gets no hasDriveThru here or in the next branch, unlike in the last one.
  if (brand === EPrimaryBrand.DVUS) {
    return (
      <>
        <Channels {...form} eatIn="dineIn" testID={AssetsTabTestIDs.AssetTabDVUS.testID} />
        <Locations {...form} />
        <FrozenDough {...form} />
      </>
    );
  }
  if (brand === EPrimaryBrand.DV) {
    return (
      <>
        <Channels {...form} eatIn="both" testID={AssetsTabTestIDs.AssetTabDVI.testID} />
        <Locations {...form} />
        <DoughPlatforms {...form} />
      </>
    );
  }
  // Every other brand ends here, and so does a brand that is null or undefined: such a restaurant
  // still gets a form, under the AssetTabDefault test ID.
  const { testID } =
    AssetsTabTestIDs[brand === EPrimaryBrand.QVR ? 'AssetTabQVR' : 'AssetTabDefault'];
  return (
    <>
      <Channels {...form} eatIn="eatIn" hasDriveThru testID={testID} />
      <Locations {...form} />
    </>
  );
}

/**
 * The tick follows different values in the two modes. A reader sees it when a serial number is
 * held, even if ENABLED_IOT is off; an editor sees ENABLED_IOT itself, and gets the input for the
 * number only while that is on. With ENABLED_IOT on and no number yet, the editor's box is ticked
 * and the reader's is not.
 */
function Sensors({
  values,
  handleChange,
  isReadOnly,
  onSerialNoChange,
}: TAssetsFormProps & { onSerialNoChange: (serialNo: string) => void }) {
  const title = translate('mobile.assets.sensor.enabled_iot');
  const serialNo = values.IOT_SERIAL_NO ?? '';
  return (
    <AssetContainer header={translate('mobile.assets.sensor.title')}>
      <AssetItem
        left="checkbox"
        title={title}
        readOnlyTitle={`${title}: ${serialNo}`}
        isActive={isReadOnly ? serialNo !== '' : values.ENABLED_IOT}
        onPress={handleChange(EAssetOption.ENABLED_IOT)}
        isReadOnly={isReadOnly}
      />
      {values.ENABLED_IOT && !isReadOnly && (
        <MultilineTextInput
          value={serialNo}
          onChangeText={onSerialNoChange}
          placeholder={translate('mobile.assets.sensor.placeholder.IOT_SERIAL_NO')}
        />
      )}
    </AssetContainer>
  );
}

type TFormProps = { storeId: number; stored: TStoreAssets; refresh: () => void };

/**
 * Must be given a loaded record, since the form state starts from stored. Pulling to refresh calls
 * refresh, while the overlay belongs to the save, so the two kinds of waiting are followed
 * separately below.
 */
function AssetsForm({ storeId, stored, refresh }: TFormProps) {
  const dispatch = useDispatch();
  const { bottom } = useSafeAreaInsets();
  // The brand is looked up by the restaurant, not by the user, who may belong to another brand.
  const brand = useSelected(selectStoreBrand, storeId);
  const canSyncSensors = useSelector(selectEnabledIot);
  const isReadOnly = useIsShiftSupervisor(storeId);
  const isFetching = useIsLoading(assetsFetch);
  const saving = useProgress(assetsUpdate);
  const isUpdating = saving.isLoading;
  // change edits the entered values, rebaseAssets is what the hook gets to carry them over to a
  // newer stored record, and seen goes along with the save request below.
  const { values: entered, seen, change } = useRecordForm(stored, saving, rebaseAssets);
  // Compares entered, not the values with frozen dough filled in, so a user who touched nothing is
  // not counted as having unsaved changes because of that filled-in answer. The save button
  // compares values instead, so the filled-in answer can still be saved. A running save and a
  // read-only form don't count either.
  useUnsavedChanges(!isEqualAssets(entered, stored) && !isUpdating && !isReadOnly);
  // Brand A's restaurants in the United States have frozen dough, whatever was stored.
  const values =
    brand === EPrimaryBrand.DVUS && !entered.FROZEN
      ? changeAssets(entered, EAssetOption.FROZEN, true)
      : entered;

  // Checks the values as they will be sent, with frozen dough already filled in. The result is a
  // translation key, or nothing when no answer is missing, and it becomes the reason on the save
  // button.
  const missing = findMissingAsset(values, brand);

  const form: TAssetsFormProps = {
    isReadOnly,
    values,
    // Takes the option first and the new state later, so a section can bind its checkbox once. The
    // update works on current rather than on values from this render, so two quick changes build
    // on each other instead of the second undoing the first.
    handleChange: (option: TAssetFlag) => (isOn) =>
      change((current) => changeAssets(current, option, isOn)),
  };
  return (
    <View style={styles.screen}>
      <RefreshableScroll
        onRefresh={refresh}
        isRefreshing={isFetching}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        style={styles.scroll}
        contentContainerStyle={[FORM_COLUMN, { paddingBottom: bottom }]}
      >
        <View style={styles.form}>
          <BaseText style={styles.description}>{translate('mobile.assets.header')}</BaseText>
          <BrandForm {...form} brand={brand} />
          {canSyncSensors && (
            <Sensors
              {...form}
              onSerialNoChange={(serialNo) =>
                change((current) => ({ ...current, IOT_SERIAL_NO: serialNo }))
              }
            />
          )}
        </View>
        <BottomSaveButton
          isReadOnly={isReadOnly}
          disabled={isUpdating || isEqualAssets(values, stored)}
          reason={missing && translate(missing)}
          onPress={() => dispatch(assetsUpdate.request(values, { storeId, seen }))}
          testID="AssetsTab.bottomSaveButton"
        />
        <BottomPanel isReadOnly={isReadOnly} from={EStoreProfileNavigatorRoute.ASSETS} />
      </RefreshableScroll>
      {isUpdating && <LoadingOverlay />}
    </View>
  );
}

/** What the restaurant has and how it sells: the routines' questions go by it. */
export function AssetsTab() {
  // The storeId comes from the route and keys the request, the selector and the form alike, so all
  // three must use the same one.
  const { storeId } = useRoute<RouteProp<TStoreProfileParams, 'STORE_ASSETS'>>().params;
  // Its load serves twice: spread into Loaded with the rest of the request's state, and passed to
  // the form as refresh.
  const request = useRequest(assetsFetch, { storeId });
  return (
    <Loaded data={useSelected(selectStoreAssets, storeId)} {...request}>
      {(assets) => <AssetsForm storeId={storeId} stored={assets} refresh={request.load} />}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  scroll: { flex: 1 },
  form: { gap: 24, padding: GRID_OFFSET_HORIZONTAL },
  description: fonts.REGULAR_14_20,
});
