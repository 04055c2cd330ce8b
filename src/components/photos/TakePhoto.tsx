import { Keyboard, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import type { TPhotoPlace } from '@/components/photos/interruptedPhoto';
import { SelectPhotoSheet } from '@/components/photos/SelectPhotoSheet';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import type { TPhoto } from '@/platform/photos';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import type { TTestId } from '@/utils/testIds';

type TProps = {
  /** In place of the choice between the camera and the photo library. */
  onAddPhotoPressProp?: () => void;
  onConfirmPhoto?: (paths: string[], photos: TPhoto[]) => void;
  /** How many photos may be picked at a time. */
  selectionLimit?: number;
  /** How many photos there may be in all, for the text. */
  maxPhotos?: number;
  isPhotoRequired?: boolean;
  /** Where picked photos are kept. */
  folderPath?: string;
  /** Files a photo of the camera when the app is ended behind it. */
  filePhoto?: TPhotoPlace['file'];
  outerStyle?: StyleProp<ViewStyle>;
  nativeComponentTestProps?: TTestId;
};

function textOf({ maxPhotos = 1, isPhotoRequired }: TProps) {
  if (maxPhotos > 1) {
    return translate('mobile.coach.audit.takePhoto.many', { selectionLimit: maxPhotos });
  }
  return translate(`mobile.coach.audit.takePhoto${isPhotoRequired ? 'Mandatory' : ''}.one`);
}

/** A card that adds a photo. */
export function TakePhoto(props: TProps) {
  const { onConfirmPhoto = () => {}, selectionLimit, folderPath, filePhoto } = props;
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const offerSources = () => {
    Keyboard.dismiss();
    setBottomSheetOptions({
      title: translate('mobile.coach.audit.photos.addPhoto'),
      body: (
        <SelectPhotoSheet
          handleClose={handleClose}
          onConfirmPhoto={onConfirmPhoto}
          selectionLimit={selectionLimit}
          folderPath={folderPath}
          filePhoto={filePhoto}
        />
      ),
    });
    handleOpen();
  };
  return (
    <PressableOpacity
      {...props.nativeComponentTestProps}
      onPress={props.onAddPhotoPressProp ?? offerSources}
      style={[styles.card, props.outerStyle]}
    >
      <SvgIcon name={AppIcons.CameraCircle} width={48} height={48} />
      <BaseText style={styles.text}>{textOf(props)}</BaseText>
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    paddingVertical: 12,
    paddingLeft: 20,
    paddingRight: 16,
    backgroundColor: colors.white,
  },
  text: { ...fonts.REGULAR_14_20, flex: 1 },
});
