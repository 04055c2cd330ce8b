/*
 * Draws a dashboard card with an icon and a short text that opens the page of all tips and logs
 * the click.
 */
import { StyleSheet } from 'react-native';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { logClick } from '@/utils/analytics';
import { ETipEventLogger, ETipsNavigatorRoutes } from '../constants';
import { openTips } from '../links';

/**
 * Needs nothing from a render, because openTips goes through the navigation service and not
 * through a hook. So one function outside the component serves for all renders.
 */
const open = () => {
  openTips(ETipsNavigatorRoutes.ALL_TIPS_PAGE);
  logClick({ where: ETipEventLogger.TipMyProfile });
};

/** The profile's way to all tips. */
export const TipsCard = () => (
  <DashboardCard
    testID="generalInfo_Tips"
    title={translate('mobile.tips.title')}
    onPress={open}
    itemContentStyle={styles.content}
  >
    <SvgIcon name={AppIcons.TipsGuide} width={150} height={150} color={colors.black60} />
    <BaseText style={styles.text}>{translate('mobile.tips.guide')}</BaseText>
  </DashboardCard>
);

/**
 * The icon has a fixed width of 150; flex lets the text take what is left of the row and wrap
 * there.
 */
const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  text: { ...fonts.REGULAR_16_28, flex: 1 },
});
