import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { Markdown } from '@/components/text/Markdown';
import { QUALITY_GUIDE_URL } from '@/config/build';
import { translate } from '@/i18n/translate';
import { crashReporter } from '@/platform/crashReporter';
import { openURL } from '@/platform/urlOpener';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

const SHEET = { forceSnapPoints: true, snapPoints: ['80%'] };

function Guide({ url, onLeave }: { url?: string; onLeave: () => void }) {
  const read = () => {
    onLeave();
    if (url) openURL(url).catch(crashReporter.captureException);
  };
  return (
    <View style={styles.guide}>
      <Markdown>{translate('mobile.visit.actionPlan.create.guideText')}</Markdown>
      {url && (
        <UnderlinedButton
          text={translate('mobile.visit.actionPlan.create.readMore')}
          onPress={read}
        />
      )}
    </View>
  );
}

/** Says how to write an action that somebody can carry out. */
export function ActionPlanCreateGuide() {
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const title = translate('mobile.visit.actionPlan.create.guideTitle');
  const open = () => {
    setBottomSheetOptions({
      title,
      body: <Guide url={QUALITY_GUIDE_URL} onLeave={handleClose} />,
      bottomSheetProps: SHEET,
    });
    handleOpen();
  };
  return (
    <IconButton
      accessibilityLabel={title}
      iconName={AppIcons.LightBulbOutline}
      hitSlop={DEFAULT_HIT_SLOP}
      onPress={open}
    />
  );
}

const styles = StyleSheet.create({ guide: { gap: 8, padding: 16 } });
