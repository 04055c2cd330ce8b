/*
 * Draws the form in which one check point of a shift is judged, with two verdicts, a comment and a
 * photo. It keeps no values itself: `form` brings them along with the functions that change them,
 * and each press, edit or new photo is passed straight on to it. `form` also says when input is
 * locked, when a request is running and when saving failed or its outcome is unclear, and the
 * lower part of the form shows that.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { inputStyles } from '@/components/inputs/inputStyles';
import { PhotoItem } from '@/components/photos/PhotoItem';
import { usePhotoPicker } from '@/components/photos/usePhotoPicker';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { NoticeRow } from '@/components/status/NoticeRow';
import { BaseText } from '@/components/text/BaseText';
import { shiftToTranslateMapping } from '@/features/ShiftSelection/shiftTypes';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { EOpportunityObservationStatus, NUMBER_OF_CHECK_POINT } from '../constants';
import { getObservationIcon, getShortDayLabel, getVerdictLabel } from '../looks';
import type { TCheckPoint } from '../observations';
import type { TObservationForm } from '../useObservation';

/**
 * The shift may lack its type or its day, hence the optional call and the default. The check
 * point's number is passed on as it is, beside the total, for a text such as "2 of so many".
 */
const getTitle = ({ number, shift: { shiftType, dayOfWeek = '' } }: TCheckPoint) =>
  translate('mobile.opportunities.details.evaluateTeamMember', {
    currentCheckPoint: number,
    numberOfCheckPoint: NUMBER_OF_CHECK_POINT,
    shiftType: shiftToTranslateMapping(shiftType?.toUpperCase()),
    dayOfWeek: getShortDayLabel(dayOfWeek),
  });

const { QUALIFIED, NOT_QUALIFIED } = EOpportunityObservationStatus;
/**
 * The order is the one on the screen. The status `NON` is not offered, as it stands for no
 * verdict. A background is used only while its verdict is the chosen one.
 */
const VERDICTS = [
  { verdict: QUALIFIED, background: colors.green050 },
  { verdict: NOT_QUALIFIED, background: colors.primary050 },
] as const;

type TVerdictsProps = Pick<TObservationForm, 'verdict' | 'setVerdict'> & {
  title: string;
  isDisabled: boolean;
};

/**
 * The buttons hold nothing but an icon, so each needs a label for screen readers, and the group is
 * named by the title. The pressed style comes last because later styles win: it also has to show
 * on the verdict that is already chosen.
 */
const Verdicts = ({ title, verdict: chosen, setVerdict, isDisabled }: TVerdictsProps) => (
  <View role="radiogroup" aria-label={title} style={styles.verdicts}>
    {VERDICTS.map(({ verdict, background }) => (
      <PressableOpacity
        key={verdict}
        role="radio"
        aria-checked={verdict === chosen}
        accessibilityLabel={getVerdictLabel(verdict)}
        disabled={isDisabled}
        onPress={() => setVerdict(verdict)}
        style={({ pressed }) => [
          styles.verdict,
          verdict === chosen && { backgroundColor: background },
          pressed && styles.pressedVerdict,
        ]}
      >
        <SvgIcon name={getObservationIcon(verdict)} width={28} height={28} />
      </PressableOpacity>
    ))}
  </View>
);

/**
 * `hasTitle` only decides whether the title is visible. With `isReadOnly` the values are still
 * shown but can't be changed.
 */
type TProps = { form: TObservationForm; hasTitle: boolean; isReadOnly: boolean };

/** What somebody saw: a verdict and, if they like, a comment and a photo. */
export function ObservationForm({ form, hasTitle, isReadOnly }: TProps) {
  // One flag for the verdicts, the comment, the camera and the removal of the photo, so none of
  // them can change while a request is running. The retry button of the notice doesn't depend on
  // it.
  const isDisabled = isReadOnly || form.isLocked || form.isBusy;
  // Only the first picture is used. The list may also come back empty, and then the photo that the
  // form has is kept.
  const { openCamera } = usePhotoPicker({
    onClose: () => {},
    place: { file: form.filePhoto },
    callback({ assets: [photo] }) {
      if (photo) form.setPhoto(photo.uri);
    },
  });
  // Needed even when `hasTitle` is false, because it names the group of verdicts for screen
  // readers.
  const title = getTitle(form.checkPoint);
  const commentLabel = translate('mobile.checklists.currentItem.noInputLabel');
  return (
    <View style={styles.form}>
      {hasTitle && <BaseText style={fonts.BOLD_14_20}>{title}</BaseText>}
      <Verdicts
        title={title}
        verdict={form.verdict}
        setVerdict={form.setVerdict}
        isDisabled={isDisabled}
      />
      <BaseTextInput
        accessibilityLabel={commentLabel}
        placeholder={commentLabel}
        value={form.comment}
        editable={!isDisabled}
        onChangeText={form.setComment}
        onBlur={form.leaveComment}
        style={[inputStyles.default, styles.comment]}
        rightIcon={
          <IconButton
            iconName={AppIcons.Camera}
            iconColor={colors.gray500}
            accessibilityLabel={translate('mobile.checklists.currentItem.cameraItemLabel')}
            disabled={isDisabled}
            onPress={() => void openCamera()}
          />
        }
      />
      <PhotoItem
        displayAsBlankIfNoImage
        imageUrl={form.photo}
        imageThumbnail={form.photo}
        readOnly={isDisabled}
        photoPreviewerBackButtonText={translate('mobile.opportunities.details.opportunity')}
        onRemovePhoto={form.removePhoto}
      />
      {form.isUnclear && (
        <BaseText aria-live="polite" style={fonts.REGULAR_14_20}>
          {translate('mobile.common.unclear.title')}
        </BaseText>
      )}
      {form.isUnsaved && (
        <NoticeRow
          text={translate('mobile.common.notSaved.title')}
          buttonText={translate('mobile.common.loadFailed.retry')}
          onPress={form.sendAgain}
        />
      )}
      {form.isBusy && <LoadingOverlay />}
    </View>
  );
}

/**
 * Two verdicts of 48% each leave 4% of the row, which `space-between` puts between them.
 */
const styles = StyleSheet.create({
  form: { gap: 12, paddingVertical: 12 },
  verdicts: { flexDirection: 'row', justifyContent: 'space-between' },
  verdict: {
    width: '48%',
    padding: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.grey10,
  },
  pressedVerdict: { backgroundColor: colors.grey10 },
  comment: { flexGrow: 1 },
});
