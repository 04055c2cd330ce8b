/*
 * Adds an icon button to a description through the render slot of DescriptionDetailsWithRight.
 * That component supplies the opening function, or undefined when there are no details, and in
 * that case no icon is drawn. What is decided here is the icon's look and its spoken label.
 */
import { StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { WIKI_DOMAIN } from '@/config/build';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { createHitSlop } from '@/utils/sizes';
import { isWebViewUrlString } from '@/utils/texts';
import { DescriptionDetailsWithRight, type TDescriptionProps } from './DescriptionDetailsWithRight';

/** A text with an icon that opens more about it, if there is more. */
export function DescriptionWithDetails(props: TDescriptionProps) {
  const { detailsText = '', detailsTitle } = props;
  // The domain is tested first because includes('') is true for any text, so an empty domain would
  // turn each web address into a wiki page.
  const isWiki =
    WIKI_DOMAIN && isWebViewUrlString(detailsText) && detailsText.includes(WIKI_DOMAIN);
  const size = isWiki ? 24 : 20;
  // filter(Boolean) drops a missing title, so the label has no trailing colon.
  return (
    <DescriptionDetailsWithRight
      {...props}
      renderContentRight={(openDetails) =>
        openDetails && (
          <PressableOpacity
            accessibilityLabel={[translate('mobile.common.details'), detailsTitle]
              .filter(Boolean)
              .join(': ')}
            hitSlop={area}
            onPress={openDetails}
            style={styles.icon}
          >
            <SvgIcon
              name={isWiki ? AppIcons.Ar : AppIcons.InfoIcon}
              width={size}
              height={size}
              color={colors.primary500}
            />
          </PressableOpacity>
        )
      }
    />
  );
}

const area = createHitSlop({ top: 20, bottom: 20, left: 20, right: 20 });

const styles = StyleSheet.create({ icon: { alignSelf: 'flex-start', marginTop: 2 } });
