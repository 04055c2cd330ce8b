/*
 * Shows the guide's text in a bottom sheet, with a wiki link below it for one brand. The parent's
 * isOpen opens the sheet, but dismissing it is reported through onClose. The parent has to set
 * isOpen back to false then, or the next opening changes nothing and the effect doesn't run.
 */
import { BottomSheetScrollView, type BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { BottomSheet } from '@/components/bottomSheet/BottomSheet';
import { useAppBottomSheet } from '@/components/bottomSheet/useAppBottomSheet';
import { BaseText } from '@/components/text/BaseText';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { IS_ANDROID } from '@/platform/facts';
import { fonts } from '@/theme/fonts';
import { WikiLink } from '../Audit/components/WikiLink';

type TProps = {
  isOpen: boolean;
  onClose: () => void;
  content: string;
  wikiLink?: string;
};

/** How to conduct a visit of this type. */
export function GuideBottomSheet({ isOpen, onClose, content, wikiLink }: TProps) {
  const { ref, handleOpen } = useAppBottomSheet();
  const { bottom } = useSafeAreaInsets();
  // Null until the scroll view is mounted, hence the optional call when the content's size
  // changes.
  const scroll = useRef<BottomSheetScrollViewMethods>(null);
  // Both are needed: the DV brand and a link that isn't empty.
  const hasWiki = useSelector(selectPrimaryBrand) === EPrimaryBrand.DV && Boolean(wikiLink);
  // Only opens: setting isOpen to false doesn't close a sheet that is showing.
  useEffect(() => {
    if (isOpen) handleOpen();
  }, [isOpen, handleOpen]);
  // The bottom padding grows with the safe area: an inset of 34 gives 50, and Android adds 10
  // more.
  return (
    <BottomSheet
      ref={ref}
      headerTitle={translate('mobile.coach.visit.header.more.bottomSheet.visitGuideTitle')}
      onDismiss={onClose}
      scrolls={false}
    >
      <BottomSheetScrollView
        ref={scroll}
        bounces={false}
        onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: true })}
        contentContainerStyle={[
          styles.content,
          { paddingBottom: 16 + bottom + (IS_ANDROID ? 10 : 0) },
        ]}
      >
        <BaseText style={fonts.REGULAR_14_20}>{content}</BaseText>
        {hasWiki && <WikiLink url={wikiLink ?? ''} />}
      </BottomSheetScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ content: { gap: 16, paddingTop: 16, paddingHorizontal: 12 } });
