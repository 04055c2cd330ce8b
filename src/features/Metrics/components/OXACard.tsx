import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { colors } from '@/theme/colors';
import { oxaScoreCardFetch } from '../actions';
import { EOXACategoryValues } from '../constants';
import { selectHasOXAScoreCardData, selectOXAScoreCardData } from '../selectors';
import type { TOXAScoreCard } from '../types';
import { AuditCard, type TRatedPart } from './AuditCard';

const ratingColors: Readonly<Partial<Record<string, string>>> = {
  [EOXACategoryValues.AT_STANDARD]: colors.green500,
  [EOXACategoryValues.MARGINAL]: colors.secondary200,
};
const colorOf = (rating = '') => ratingColors[rating] ?? colors.primary500;

const parts: readonly TRatedPart<Omit<TOXAScoreCard, 'history'>>[] = [
  { name: 'foodSafety', ratingOf: ({ kdsp }) => kdsp, colorOf },
  { name: 'brandStandard', ratingOf: ({ brandStandards }) => brandStandards, colorOf },
  { name: 'localStandard', ratingOf: ({ localStandards }) => localStandards, colorOf },
];

/** The audits of brand A. */
export const OXACard = ({ storeId }: { storeId: number }) => (
  <AuditCard
    audit="oxa"
    data={useSelector(selectOXAScoreCardData)}
    hasData={useSelector(selectHasOXAScoreCardData)}
    request={useRequest(oxaScoreCardFetch, { storeId })}
    parts={parts}
    historyHeight={242}
  />
);
