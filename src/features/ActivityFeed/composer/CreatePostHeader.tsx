/*
 * Draws the top of a composer, with a cross to leave, a button to publish, and lines below that
 * say what stands in the way. It keeps no state and gets all of it from the composer. The
 * obstacles that disable the button are the same ones that are listed, so the user can read why it
 * is disabled.
 */
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

type TProps = {
  headerTitle?: string;
  /** What can't be published yet for want of: it is named. */
  missing: readonly string[];
  /** What stands in the way beside that. */
  obstacle?: string;
  /** For another reason, of which the user is told elsewhere. */
  isPublishDisabled?: boolean;
  /**
   * Shows the button as loading, but adds no line below it.
   */
  isPublishing: boolean;
  /** Nobody knows whether it has arrived. */
  isUnclear: boolean;
  onClose: () => void;
  onPublishPress: () => void;
};

/** Leaves a composer, or publishes what is in it. */
export function CreatePostHeader({
  headerTitle = translate('mobile.feed.createPost.headerTitle'),
  missing,
  obstacle,
  isPublishDisabled = false,
  isPublishing,
  isUnclear,
  onClose,
  onPublishPress,
}: TProps) {
  // All that is missing shares one line: two names become "a, b" within the same sentence. The
  // other obstacle gets a second line, and with neither the list is empty.
  const obstacles = [
    ...(missing.length > 0
      ? [translate('mobile.feed.createPost.missing', { what: missing.join(', ') })]
      : []),
    ...(obstacle ? [obstacle] : []),
  ];
  // The line about an unclear result comes first but is no obstacle, so it doesn't disable the
  // button. Lines use their text as key and so must differ. The live region is there even when
  // empty, so that lines which come later are read out.
  return (
    <View style={styles.header}>
      <GeneralHeader
        title={headerTitle}
        variant={EAreaCoachHeaderVariant.CROSS}
        onPress={onClose}
        rightElement={
          <PrimaryButton
            isSmall
            text={translate('mobile.feed.createPost.publish.button')}
            isDisabled={isPublishDisabled || obstacles.length > 0}
            isLoading={isPublishing}
            onPress={() => {
              // Presses during publishing are dropped here, whatever the button does while
              // loading, so a post isn't published twice.
              if (!isPublishing) onPublishPress();
            }}
            style={styles.publish}
          />
        }
      />
      <View aria-live="polite">
        {[...(isUnclear ? [translate('mobile.common.unclear.title')] : []), ...obstacles].map(
          (text) => (
            <BaseText key={text} style={styles.news}>
              {text}
            </BaseText>
          ),
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { backgroundColor: colors.white },
  publish: { width: 'auto', paddingHorizontal: 16 },
  news: {
    ...fonts.REGULAR_12_16,
    paddingBottom: 8,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    color: colors.gray700,
  },
});
