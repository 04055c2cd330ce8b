/*
 * Fetches tips by id and adds the ones that arrive to the post draft in the store. The ids are
 * first reduced to those not yet attached and to the room that is left, then all are requested at
 * once. The tips that arrive go to the draft in one action, and a modal then tells of the others.
 * The draft in the store is the only list of attached tips; the hook itself keeps just the loading
 * flag.
 */
import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { getTipInfo } from '@/features/Tips/api';
import { titleOfCategory } from '@/features/Tips/categories';
import { useIsOpen } from '@/navigation/useIsOpen';
import { isAtFault } from '@/network/failures';
import { MAX_TIPS_COUNT } from '../constants';
import { attachImagesAndAddPostTips } from '../draft/actions';
import { selectNewPostTips } from '../draft/selectors';

/** Attaches tips to the post that is being written, as many as it can have. */
export function useTips() {
  const dispatch = useDispatch();
  const attached = useSelector(selectNewPostTips);
  const [isLoading, setIsLoading] = useState(false);
  const isOpen = useIsOpen();

  const attach = async (tipIds: readonly string[]) => {
    // Attached ids go first, so that they don't use up room. With a limit of 5 and 3 tips
    // attached, four new ids are cut to the first 2, and nothing tells of the rest.
    const wanted = tipIds
      .filter((id) => attached.every(({ tipId }) => tipId !== id))
      .slice(0, MAX_TIPS_COUNT - attached.length);
    if (wanted.length === 0) return;

    setIsLoading(true);
    // Unlike Promise.all, this waits for every answer, so one failure doesn't lose the tips that
    // did arrive. Answers keep the order of the ids.
    const answers = await Promise.allSettled(wanted.map(getTipInfo));
    setIsLoading(false);
    // The next post must not begin with them.
    if (!isOpen()) return;

    const tips = answers.flatMap((answer) => {
      if (answer.status === 'rejected') return [];
      const { id, title, category, image = '' } = answer.value;
      return { tipId: id, title, category: titleOfCategory(category), image };
    });
    if (tips.length > 0) dispatch(attachImagesAndAddPostTips(tips));

    // Each reason is wrapped in a list, so that even an undefined one counts as a failure.
    const failures = answers.flatMap((one) => (one.status === 'rejected' ? [one.reason] : []));
    if (failures.length === 0) return;
    // One failure for which isAtFault holds decides the text, even if the others failed for other
    // reasons.
    const subtitle = failures.some(isAtFault)
      ? 'mobile.feed.createPost.tips.invalid.description'
      : 'mobile.feed.createPost.tips.notLoaded';
    dispatch(openModal({ name: EModals.BASE_MODAL, params: { subtitle } }));
  };
  return { isLoading, attach };
}
