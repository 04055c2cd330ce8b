import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TTestId } from '@/utils/testIds';
import type { TPhotoPlace } from './interruptedPhoto';
import { usePhotoPicker } from './usePhotoPicker';

type TProps = {
  /** Takes the path of a file of ours. */
  onConfirmPhoto?: (photo: string) => void;
  /** Whether one is on its way: an old device takes seconds to hand it over. */
  onAwaited?: (isAwaited: boolean) => void;
  /** Files it when the app is ended behind the camera. */
  filePhoto?: TPhotoPlace['file'];
  /** For a narrow place. */
  isMatrixQuestion?: boolean;
  textLabel?: string;
  nativeComponentTestProps?: TTestId;
};

/** Opens the camera, without a choice of where the photo comes from. */
export const TakePhotoItem = memo(function TakePhotoItem({
  onConfirmPhoto,
  onAwaited,
  filePhoto,
  isMatrixQuestion = false,
  textLabel = translate('mobile.checklists.currentItem.cameraItemLabel'),
  nativeComponentTestProps,
}: TProps) {
  const { openCamera } = usePhotoPicker({
    onClose: () => {},
    place: filePhoto && { file: filePhoto },
    begin() {
      onAwaited?.(true);
      return () => onAwaited?.(false);
    },
    callback({ assets: [photo] }) {
      if (photo) onConfirmPhoto?.(photo.uri);
    },
  });
  return (
    <PressableOpacity
      {...nativeComponentTestProps}
      onPress={() => void openCamera()}
      style={styles.row}
    >
      {isMatrixQuestion ? (
        <SvgIcon name={AppIcons.Camera} width={24} height={24} color={colors.primary500} />
      ) : (
        <SvgIcon name={AppIcons.CameraCircle} width={48} height={48} />
      )}
      <BaseText style={isMatrixQuestion ? styles.smallText : styles.text}>{textLabel}</BaseText>
    </PressableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  text: { ...fonts.REGULAR_14_20, flexShrink: 1 },
  smallText: { ...fonts.REGULAR_12_16, maxWidth: '70%' },
});
