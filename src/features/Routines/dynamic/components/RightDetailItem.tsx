/*
 * Turns the callbacks it is given into the entries of a "more" menu, in the fixed order info,
 * snooze, restore. A callback that is left out leaves out its entry, and without entries no menu
 * button is drawn.
 */
import { MoreActionHeader, type TMoreAction } from '@/components/headers/MoreActionHeader';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';

type TProps = {
  onPressInfo?: () => void;
  onPressSnooze?: () => void;
  onPressRestore?: () => void;
  /** The question that all this is about. */
  subject?: string;
};

/** What else can be done with a question; nothing when that is nothing. */
export function RightDetailItem({ onPressInfo, onPressSnooze, onPressRestore, subject }: TProps) {
  // Gives a list of one entry or none, so that the spreads below need no conditions of their own.
  const action = (key: TTextKey, iconName: string, onItemPress?: () => void): TMoreAction[] =>
    onItemPress ? [{ label: translate(key), iconName, onItemPress }] : [];
  const actions = [
    ...action('mobile.coach.visit.header.more.bottomSheet.info', AppIcons.InfoIcon, onPressInfo),
    ...action('mobile.shiftNote.header.more.bottomSheet.snooze', AppIcons.Snooze, onPressSnooze),
    ...action('mobile.routine.snooze.Restore', AppIcons.Snooze, onPressRestore),
  ];
  return actions.length > 0 ? <MoreActionHeader moreSheetData={actions} subject={subject} /> : null;
}
