/*
 * Offers a button to the section that the selector finds still open, and draws nothing when it
 * finds none.
 */
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { useSelected } from '@/components/hooks/useSelected';
import { translate } from '@/i18n/translate';
import { selectNextOpenSection } from '../../lists/selectors';

type TProps = {
  checklistId: number;
  sectionId: number;
  /**
   * Called with the id of the section to go to, not of the one just done.
   */
  openSection: (sectionId: number) => void;
};

/** Leads on from a section that is done while others aren't. */
export function NextSection({ checklistId, sectionId, openSection }: TProps) {
  const next = useSelected(selectNextOpenSection, checklistId, sectionId);
  return next ? (
    <UnderlinedButton
      text={translate('mobile.checklists.details.nextSection', { section: next.name })}
      onPress={() => openSection(next.id)}
    />
  ) : null;
}
