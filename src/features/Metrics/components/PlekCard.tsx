/*
 * Connects the PLEK figures in the store, and the request that fetches them, to the shared
 * AuditCard. It sets no height for the history.
 */
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { plekScoreCardFetch } from '../actions';
import { selectHasPlekScoreCardData, selectPlekScoreCardData } from '../selectors';
import type { TPlekScoreCard } from '../types';
import { AuditCard, type TRatedPart } from './AuditCard';

/**
 * Two parts are rated here. The brand standard is read from brand, a different field from the one
 * OXACard uses.
 */
const parts: readonly TRatedPart<Omit<TPlekScoreCard, 'history'>>[] = [
  { name: 'foodSafety', ratingOf: ({ kdsp }) => kdsp },
  { name: 'brandStandard', ratingOf: ({ brand }) => brand },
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
