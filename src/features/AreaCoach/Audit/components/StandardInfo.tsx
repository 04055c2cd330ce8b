/*
 * Offers what is known about a standard behind an info button and draws it in a bottom sheet. A
 * press hands the title and a body element to the sheet's provider and then opens it. The button
 * and the sheet body get the wiki link from the same hook, so a link that made the button appear
 * is judged by the same brand rule inside the sheet.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectPrimaryBrand } from '@/auth/profile/selectors';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EPrimaryBrand } from '@/config/brands';
import { translate } from '@/i18n/translate';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import type { TStandard } from '../types';
import { ActionIcon } from './ActionIcon';
import { InfoTexts } from './InfoTexts';
import { StandardName } from './StandardName';
import { WikiLink } from './WikiLink';

type TProps = { visitId: number; standard: TStandard };

/** Only the brand that the wiki belongs to is led there. */
const useWikiLink = ({ wikiLink }: TStandard) =>
  useSelector(selectPrimaryBrand) === EPrimaryBrand.DV ? wikiLink : undefined;

/** Opens a sheet with what there is to know about a standard, if there is anything. */
export function StandardInfoButton({ visitId, standard }: TProps) {
  const { handleOpen, setBottomSheetOptions } = useBottomSheet();
  const title = translate('mobile.coach.standard.info');
  const wikiLink = useWikiLink(standard);
  // Stands after the hooks, so that they run in the same order on every render. Empty strings
  // count as nothing: a standard with only a wiki link shows no button when the selected brand is
  // not DV.
  if (!standard.description && !standard.auditorNote && !wikiLink) return null;
  const open = () => {
    const body = <StandardListItemInfo visitId={visitId} standard={standard} />;
    setBottomSheetOptions({ title, body });
    handleOpen();
  };
  return (
    <ActionIcon
      accessibilityLabel={`${title}: ${standard.name}`}
      iconName={AppIcons.InfoIcon}
      onPress={open}
    />
  );
}

export const StandardListItemInfo = memo(function StandardListItemInfo({
  visitId,
  standard,
}: TProps) {
  const { description, auditorNote } = standard;
  const wikiLink = useWikiLink(standard);
  // The `!!` matters for an empty link: a bare empty string would be handed to the View as a
  // child.
  return (
    <View style={styles.sheet}>
      <StandardName {...standard} visitId={visitId} />
      <InfoTexts of="standard" description={description} auditorNote={auditorNote} />
      {!!wikiLink && <WikiLink url={wikiLink} />}
    </View>
  );
});

const styles = StyleSheet.create({ sheet: { padding: GRID_OFFSET_HORIZONTAL, gap: 16 } });
