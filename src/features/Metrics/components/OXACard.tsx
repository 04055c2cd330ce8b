/*
 * Connects the OXA figures in the store, and the request that fetches them, to the shared
 * AuditCard, which does the drawing. What is particular to this audit is the table of rated parts
 * and the height of the history.
 */
import { useSelector } from 'react-redux';
import { useRequest } from '@/components/hooks/useRequest';
import { oxaScoreCardFetch } from '../actions';
import { selectHasOXAScoreCardData, selectOXAScoreCardData } from '../selectors';
import type { TOXAScoreCard } from '../types';
import { AuditCard, type TRatedPart } from './AuditCard';

/**
 * Each entry pairs a name with the field its rating is read from, so foodSafety shows kdsp. The
 * history is left out of the type, so a part can't read it.
 */
const parts: readonly TRatedPart<Omit<TOXAScoreCard, 'history'>>[] = [
  { name: 'foodSafety', ratingOf: ({ kdsp }) => kdsp },
  { name: 'brandStandard', ratingOf: ({ brandStandards }) => brandStandards },
  { name: 'localStandard', ratingOf: ({ localStandards }) => localStandards },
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
