import { useState } from 'react';
import { useStore } from 'react-redux';
import { extractIdsFromNextKey } from '../keys';
import { selectNextStandardToAnswerKey } from '../selectors';

type TState = Parameters<typeof selectNextStandardToAnswerKey>[0];

/** Where the coach goes on, as it is when a part of the screen opens. Later answers move nothing. */
export function useInitialNavigate() {
  const store = useStore<TState>();
  const [place] = useState(() => {
    const key = selectNextStandardToAnswerKey(store.getState());
    const { categoryIndex, subcategoryIndex, standardIndex } = extractIdsFromNextKey(key);
    return {
      initialCategoryIndex: Number(categoryIndex || 0),
      initialSubcategoryIndex: Number(subcategoryIndex || 0),
      initialStandardIndex: Number(standardIndex || 0),
    };
  });
  return place;
}
