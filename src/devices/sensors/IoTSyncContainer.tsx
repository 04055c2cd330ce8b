import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { selectAssignedShiftId, selectAssignedStoreId } from '@/auth/profile/selectors';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useIsLoading } from '@/components/hooks/useIsLoading';
import { AppIcons } from '@/components/icons/AssetsManager';
import { BaseText } from '@/components/text/BaseText';
import { fetchIoTData, sensorFetch } from '@/features/Routines/sensors/actions';
import { selectIOTData } from '@/features/Routines/sensors/selectors';
import { EShiftSelectionNavigatorRoutes } from '@/features/ShiftSelection/constants';
import { EStoreProfileNavigatorRoute } from '@/features/StoreProfile/constants';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DeviceBar } from '../components/DeviceBar';
import { IoTSyncList, SensorHeader } from './IoTSyncList';
import { useSensorAnswers } from './useSensorAnswers';

/** The back end's answer when nobody has said what equipment the restaurant has. */
const NOT_SET_UP = 422;

/** Gets the readings of the restaurant's sensors for a routine. */
export function IoTSyncContainer({ checklistId }: { checklistId: number }) {
  const dispatch = useDispatch();
  const storeId = useSelector(selectAssignedStoreId);
  const shiftId = useSelector(selectAssignedShiftId);
  const { error } = useSelector(selectIOTData);
  const isLoading = useIsLoading(sensorFetch);
  const [isAwaited, setIsAwaited] = useState(false);
  const { handleOpen, closeThen, setBottomSheetOptions } = useBottomSheet();
  const { answer, askForActions, findMeasured } = useSensorAnswers(checklistId);

  const load = () => {
    if (storeId === undefined || shiftId === undefined) return false;
    dispatch(fetchIoTData({ checklistId, storeId, shiftId }));
    return true;
  };
  const show = useEffectEvent(() => {
    setIsAwaited(false);
    if (error === NOT_SET_UP) return;
    setBottomSheetOptions({
      body: (
        <IoTSyncList
          onRetry={load}
          findMeasured={findMeasured}
          onApply={(selection) => {
            const outOfRange = answer(selection);
            closeThen(() => askForActions(outOfRange));
          }}
        />
      ),
      bottomSheetProps: {
        forceSnapPoints: true,
        snapPoints: ['60%'],
        scrolls: false,
        handleComponent: SensorHeader,
      },
    });
    handleOpen();
  });
  useEffect(() => {
    if (isAwaited && !isLoading) show();
  }, [isAwaited, isLoading]);

  return (
    <View>
      <DeviceBar
        iconName={AppIcons.Sync}
        title={translate('mobile.iotSync.title')}
        buttonText={translate('mobile.iotSync.primaryButton')}
        isLoading={isLoading}
        onPress={() => setIsAwaited(load())}
      />
      {error === NOT_SET_UP && (
        <View style={styles.warning}>
          <BaseText style={styles.warningText}>
            {translate('mobile.iotSync.warningProfile')}
          </BaseText>
          <UnderlinedButton
            text={translate('mobile.iotSync.setupNow')}
            textStyle={fonts.REGULAR_14_20}
            onPress={() =>
              navigateWithinAppNavigator(
                EAppNavigatorRoutes.SHIFT_SELECTION_NAVIGATOR,
                {
                  screen: EShiftSelectionNavigatorRoutes.SETUP_STORE_PROFILE,
                  params: { storeId, screen: EStoreProfileNavigatorRoute.ASSETS },
                },
                { pop: false },
              )
            }
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  warning: { flexDirection: 'row', flexWrap: 'wrap', paddingBottom: 8 },
  warningText: { ...fonts.REGULAR_14_20, color: colors.primary500 },
});
