import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { colors } from '@/theme/colors';
import { plekScoreCardFetch } from '../actions';
import { EPlekCategoryValues } from '../constants';
import { getStandardColor } from '../ratings';
import { selectHasPlekScoreCardData, selectPlekScoreCardData } from '../selectors';
import type { TPlekScoreCard } from '../types';
import { AuditCard, type TRatedPart } from './AuditCard';

const parts: readonly TRatedPart<Omit<TPlekScoreCard, 'history'>>[] = [
  {
    name: 'foodSafety',
    ratingOf: ({ kdsp }) => kdsp,
    colorOf: (rating) =>
      rating === EPlekCategoryValues.UNDERPERFORMING ? colors.primary500 : colors.green500,
  },
  { name: 'brandStandard', ratingOf: ({ brand }) => brand, colorOf: getStandardColor },
];

/** The audits of brand B. */
export const PlekCard = ({ storeId }: { storeId: number }) => (
  <AuditCard
    audit="plek"
    data={useSelector(selectPlekScoreCardData)}
    hasData={useSelector(selectHasPlekScoreCardData)}
    request={useRequest(plekScoreCardFetch, { storeId })}
    parts={parts}
  />
);
