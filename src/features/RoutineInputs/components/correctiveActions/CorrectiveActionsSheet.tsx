/*
 * Lets somebody tick off the actions taken for an answer, with a comment and a photo, and send the
 * result. On mounting, the question's record and any draft are put into one copy in the store,
 * which the checkboxes, the comment and the photo then read and change. Saving sends that copy,
 * leaving reports it through onLeave, and unmounting clears it. As there is just one copy, two of
 * these sheets can't be mounted at the same time without overwriting each other.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { SheetBody } from '@/components/bottomSheet/SheetBody';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { CheckBox } from '@/components/choices/CheckBox';
import { useLastWord } from '@/components/hooks/useLastWord';
import { useOnceDrawn } from '@/components/hooks/useOnceDrawn';
import { BaseText } from '@/components/text/BaseText';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import type { TCorrectiveActionsChange } from '@/features/Routines/answers/types';
import type { TChecklistItem, TCorrectiveActions } from '@/features/Routines/questions/types';
import { translate } from '@/i18n/translate';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { isEmptyOrWhiteSpace } from '@/utils/texts';
import {
  clearCorrectiveActionsInfo,
  setCorrectiveActionInfo,
  toggleCAFollowUpActions,
} from '../../actions';
import { ECorrectiveActionsEventLogger as EEvents } from '../../constants';
import { selectCorrectiveActionsInfo } from '../../selectors';
import type { TCorrectiveActionsCopy } from '../../types';
import { CorrectionActionsComment } from './CorrectionActionsComment';
import { CorrectiveActionsAddPhoto } from './CorrectiveActionsAddPhoto';

/** Whether a record has all that must be in it. Where nothing is optional, everything is required. */
function isComplete(
  { commentRequired, imageRequired, comment, imageUrl, actions }: TCorrectiveActions,
  isOptional: boolean,
) {
  // With isOptional true, an empty comment passes unless commentRequired is set. With isOptional
  // false it fails whatever the flag says. The photo follows the same rule.
  const hasComment = !isEmptyOrWhiteSpace(comment) || (isOptional && !commentRequired);
  const hasPhoto = imageUrl || (isOptional && !imageRequired);
  // At least one action must be ticked in either case; a record without actions is never complete.
  return Boolean(hasComment && hasPhoto && actions?.some(({ selected }) => selected));
}

type TProps = {
  /**
   * Read when the sheet mounts, apart from the name. A record that changes while the sheet is open
   * doesn't touch what is being entered.
   */
  item: Pick<TChecklistItem, 'name' | 'correctiveActions' | 'areActionsUnsaved'>;
  /** Says which question it is about. */
  isNamed?: boolean;
  /** What was entered before. */
  draft?: TCorrectiveActionsChange;
  /**
   * Gets the copy as it was last drawn, and only when that was complete. Closing the sheet
   * afterwards is up to the caller.
   */
  handleOnSend: (copy: TCorrectiveActionsCopy) => void;
  onClose: () => void;
  /** Told what is entered when the sheet goes, whatever closed it, and when the app is put away. */
  onLeave?: (copy: TCorrectiveActionsCopy) => void;
  /** Gives the action that keeps what was entered for the next time. */
  createDraft?: (copy: TCorrectiveActionsCopy) => UnknownAction;
  /** Its screen may go, or another sheet come, before it has closed. */
  onGone?: () => void;
  /** For a past routine. */
  readonly?: boolean;
};

/** What is done about an answer out of range. A record that is complete, and saved, can only be read. */
export function CorrectiveActionsSheet({
  item,
  isNamed = false,
  draft,
  handleOnSend,
  onClose,
  onLeave,
  createDraft,
  onGone,
  readonly = false,
}: TProps) {
  const { dispatch, getState } = useStore<Parameters<typeof selectCorrectiveActionsInfo>[0]>();
  const copy = useSelector(selectCorrectiveActionsInfo);
  const isOptional = useFeatureDecisions().includeCorrectiveActionOptional();
  const { id, actions, canEdit } = copy;
  // Set by the photo block while a picture is on its way. It holds back saving, since the copy
  // doesn't contain the picture yet.
  const [isPhotoAwaited, setIsPhotoAwaited] = useState(false);
  const canSave = isComplete(copy, isOptional) && !isPhotoAwaited;

  // An effect event, so it can read the current props although the effect that calls it runs only
  // on mounting.
  const begin = useEffectEvent(() => {
    const { correctiveActions, areActionsUnsaved } = item;
    const isDone = correctiveActions && isComplete(correctiveActions, isOptional);
    // A complete record opens for reading, unless saving it had failed: then it must stay open to
    // changes so that it can be sent again.
    const isEditable = !readonly && (!isDone || areActionsUnsaved);
    // The last run may have ended with another question's copy.
    dispatch(clearCorrectiveActionsInfo());
    // The order of the spreads matters. The defaults come first, the record replaces them, the
    // draft replaces the record, and canEdit comes last so that neither can change it. Missing
    // actions become an empty list, because the sheet maps over them. A sheet that is only read
    // ignores the draft.
    dispatch(
      setCorrectiveActionInfo({
        commentRequired: false,
        imageRequired: false,
        ...correctiveActions,
        actions: correctiveActions?.actions ?? [],
        ...(isEditable && draft),
        canEdit: isEditable,
      }),
    );
  });
  // With what was entered since it was drawn.
  useLastWord(() => onLeave?.(selectCorrectiveActionsInfo(getState())));
  // Empties the shared copy, so whatever onLeave is to be told must be read from the store before
  // this runs.
  const end = useEffectEvent(() => {
    dispatch(clearCorrectiveActionsInfo());
    onGone?.();
  });
  // A layout effect runs before the screen is painted, so the user doesn't get to see a copy left
  // by another question.
  useLayoutEffect(() => {
    begin();
    return () => end();
  }, []);

  // The id was taken from the drawn copy, so it can still be logged after closing has cleared the
  // store.
  const cancel = () => {
    onClose();
    logClick({ where: EEvents.CANCEL_TAP, corrective_action_id: id });
  };

  // Gets undefined while the copy is incomplete, so there is nothing to run even if a press gets
  // past the disabled button.
  const save = useOnceDrawn(
    canSave
      ? () => {
          handleOnSend(copy);
          logClick({ where: EEvents.SAVE_TAP, corrective_action_id: id });
        }
      : undefined,
  );

  const text = (name: string) => translate(`mobile.correctiveActions.bottomSheet.${name}`);
  return (
    <SheetBody
      buttons={
        <>
          <View style={styles.button}>
            <SecondaryButton
              text={translate(canEdit ? 'mobile.common.cancel' : 'common.close')}
              onPress={cancel}
            />
          </View>
          {canEdit && (
            <View style={styles.button}>
              <PrimaryButton
                text={translate('mobile.common.save')}
                isDisabled={!canSave}
                isLoading={isPhotoAwaited}
                onPress={save}
              />
            </View>
          )}
        </>
      }
    >
      <View style={styles.container}>
        {isNamed && (
          <BaseText role="heading" style={fonts.SEMIBOLD_16_24}>
            {item.name}
          </BaseText>
        )}
        <BaseText style={fonts.REGULAR_14_24}>{text('followActions.subtitle')}</BaseText>
        <BaseText role="heading" style={fonts.MEDIUM_14_24}>
          {`${text('followActions.description')}:`}
        </BaseText>
        {actions.map(({ actionId, action, selected }) => (
          <CheckBox
            key={actionId}
            isSquare
            width={24}
            height={24}
            label={action}
            // Whole, however long it is: the user vouches for having done it.
            renderCustomLabel={() => <BaseText style={styles.action}>{action}</BaseText>}
            isActive={selected}
            isDisabled={!canEdit}
            onPress={() => {
              // Changes the shared copy, not the item, so cancelling leaves the question's own
              // record as it was.
              dispatch(toggleCAFollowUpActions(actionId));
              logClick({ where: EEvents.CHECKBOX_TAP, corrective_action_id: id });
            }}
          />
        ))}
        <CorrectionActionsComment />
        <CorrectiveActionsAddPhoto onAwaited={setIsPhotoAwaited} createDraft={createDraft} />
      </View>
    </SheetBody>
  );
}

const styles = StyleSheet.create({
  container: { gap: 16, paddingVertical: 16, paddingHorizontal: GRID_OFFSET_HORIZONTAL },
  button: { flex: 1 },
  action: { ...fonts.REGULAR_14_24, flex: 1, marginLeft: 16 },
});
