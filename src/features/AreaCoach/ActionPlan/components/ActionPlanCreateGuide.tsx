/*
 * Shows a light bulb that opens a bottom sheet with advice on writing an action. The button fills
 * the sheet with a title and a body and then opens it. Where the build has an address for the
 * quality guide, the body also offers a link that leads to the web view.
 */
import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { IconButton } from '@/components/buttons/IconButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { Markdown } from '@/components/text/Markdown';
import { QUALITY_GUIDE_URL } from '@/config/build';
import { translate } from '@/i18n/translate';
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { DEFAULT_HIT_SLOP } from '@/theme/metrics';

const SHEET = { forceSnapPoints: true, snapPoints: ['80%'] };

/**
 * closeThen comes in as a prop, so the body needn't call useBottomSheet itself.
 */
type TGuideProps = { url?: string; closeThen: (next: () => void) => void };

function Guide({ url, closeThen }: TGuideProps) {
  // The navigation is handed to closeThen instead of being run here, which leaves its moment to
  // the sheet.
  const read = () =>
    closeThen(() => navigateWithinAppNavigator(EAppNavigatorRoutes.GENERAL_WEBVIEW, { url }));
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
  const { handleOpen, closeThen, setBottomSheetOptions } = useBottomSheet();
  const title = translate('mobile.visit.actionPlan.create.guideTitle');
  const open = () => {
    // The options are set before the sheet is opened, so that it opens with this guide.
    setBottomSheetOptions({
      title,
      body: <Guide url={QUALITY_GUIDE_URL} closeThen={closeThen} />,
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
