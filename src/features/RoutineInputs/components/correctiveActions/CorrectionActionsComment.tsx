/*
 * Lets the comment of the corrective actions be folded out and edited. The text lives in the
 * store, in the copy that the whole sheet shares, so the sheet can check, save and keep it without
 * asking this component. Only whether the block is open is local state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { setCorrectiveActionInfo } from '../../actions';
import { ECorrectiveActionsEventLogger } from '../../constants';
import { selectCorrectiveActionsInfo } from '../../selectors';
import { AddCommentInput } from '../comment/AddCommentInput';
import { BlockHeader } from './BlockHeader';

/** The comment in the sheet of corrective actions. One that is there already is open from the start. */
export function CorrectionActionsComment() {
  const dispatch = useDispatch();
  const { id, comment, commentRequired, canEdit } = useSelector(selectCorrectiveActionsInfo);
  // Undefined until the user folds the block or types. Until then the comment decides, so one that
  // reaches the store after the first draw still opens the block.
  const [isUnfolded, setIsUnfolded] = useState<boolean>();
  const isOpen = isUnfolded ?? Boolean(comment);

  const toggle = () => {
    setIsUnfolded(!isOpen);
    // isOpen is the value from before the press, so only opening is logged, not closing.
    if (isOpen) return;
    logClick({ where: ECorrectiveActionsEventLogger.ADD_COMMENT, corrective_action_id: id });
  };
  return (
    <View style={styles.block}>
      <BlockHeader
        iconName={AppIcons.Message}
        title={translate('mobile.feed.createComment.title')}
        isFilled={Boolean(comment)}
        isRequired={commentRequired}
        aria-expanded={isOpen}
        disabled={!canEdit && !comment}
        onPress={toggle}
      />
      {isOpen && (
        <AddCommentInput
          content={comment ?? ''}
          handleOnChange={(text) => {
            // Emptied, it is still being written.
            setIsUnfolded(true);
            // Stored with every change, so a save right after typing finds the whole text.
            dispatch(setCorrectiveActionInfo({ comment: text }));
          }}
          placeholderText={translate('mobile.common.textInput.placeholder')}
          canEdit={canEdit}
          inputStyle={styles.input}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 8 }, input: { height: 186 } });
