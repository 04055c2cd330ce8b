/*
 * Draws the composer's row that sums up the recipients and opens the screen where they are picked.
 * It stays locked until the draft has both an author and viewers, and as it locks, the recipients
 * in the draft are cleared. The names come from useRecipients, so people and groups read alike
 * here.
 */
import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { translate } from '@/i18n/translate';
import { logClick } from '@/utils/analytics';
import { ComposerRow } from '../../audience/components/ComposerRow';
import { getChooseViewersText } from '../../audience/levels';
import { EActivityFeedEventLogger, EActivityFeedNavigatorRoutes } from '../../constants';
import { cleanRecognitionRecipients } from '../../draft/actions';
import { selectPostAs } from '../../draft/selectors';
import { useHasViewers, useRecipients } from '../useRecipients';

/** Whom a recognition is for. They are chosen among those who can see it. */
export function RecipientsBox() {
  const dispatch = useDispatch();
  const { navigate } = useNavigation<NavigationProp<ParamListBase>>();
  const hasAuthor = useSelector(selectPostAs) !== undefined;
  const hasViewers = useHasViewers();
  const isDisabled = !hasAuthor || !hasViewers;
  const names = useRecipients();
  // Runs on mount too, so a draft that comes without an author or viewers loses its recipients at
  // once. Dispatching has to wait for the effect, since rendering must not change the store.
  useEffect(() => {
    if (isDisabled) dispatch(cleanRecognitionRecipients());
  }, [dispatch, isDisabled]);

  const getSummary = () => {
    if (isDisabled) return translate('mobile.recognition.recipients.disabled');
    // The helper gets the first name and the count: 15 people read as "Person 0 Lee + 14". When it
    // gives no text, the invitation to choose stands in.
    return (
      getChooseViewersText(names[0], names.length) ||
      translate('mobile.feed.createPost.viewers.choose.text')
    );
  };
  return (
    <ComposerRow
      title={translate('mobile.feed.createRecognition.recipients.title')}
      summary={getSummary()}
      isChosen={!isDisabled && names.length > 0}
      isDisabled={isDisabled}
      onPress={() => {
        navigate(EActivityFeedNavigatorRoutes.POST_RECIPIENTS);
        logClick({ where: EActivityFeedEventLogger.RECIPIENT_SECTION });
      }}
    />
  );
}
