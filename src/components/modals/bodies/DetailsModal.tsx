import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ModalTitle } from '../frames/ModalTitle';
import { NotificationModal } from '../frames/NotificationModal';
import { useCloseModal } from '../hooks';
import { selectModalParams } from '../selectors';
import type { TDescriptionDetailsParams } from '../types';

/** A long text about something on a screen. */
export function DetailsModal() {
  const close = useCloseModal();
  const { top } = useSafeAreaInsets();
  const {
    title = '',
    detailsText = '',
    showBackButton = false,
  } = useSelector(selectModalParams<TDescriptionDetailsParams>);
  return (
    <NotificationModal scrollEnabled={false}>
      <View style={[styles.page, { paddingTop: top }]}>
        {showBackButton && (
          <View style={styles.bar}>
            <SecondaryButton text={translate('mobile.routine.back')} onPress={close} />
          </View>
        )}
        <View style={styles.heading}>
          <SvgIcon name={AppIcons.ClearBorderedLogo} width={48} height={58} />
          <ModalTitle numberOfLines={2} style={styles.title}>
            {title}
          </ModalTitle>
        </View>
        <ScrollView style={styles.details} contentContainerStyle={styles.detailsContent}>
          <BaseText style={fonts.REGULAR_14_24}>{detailsText}</BaseText>
        </ScrollView>
      </View>
    </NotificationModal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: {
    paddingVertical: 12,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray200,
  },
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
  },
  title: { ...fonts.HEAVY_14_20, flex: 1 },
  details: { flex: 1 },
  detailsContent: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 24 },
});
