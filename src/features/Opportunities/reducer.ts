/*
 * Keeps what is known of opportunities for each restaurant, under its store id. Cases build a new
 * record and merge it into that of the store in the action's meta, so other restaurants stay
 * untouched. Answers from the back end replace lists and details, while choices, begun
 * observations and filters hold what the user has entered and are cleared once they are saved or
 * no longer fit. History answers are checked against the accepted filters, because they may arrive
 * after the user has changed them.
 */
import { createReducer } from '@reduxjs/toolkit';
import { cleanUserSessionData } from '@/auth/launch/actions';
import type { TStoresState } from '@/features/stores/types';
import { mergeWithStore, withPage } from '@/utils/lists';
import { isSame } from '@/utils/records';
import {
  acceptHistoryOpportunityFilters,
  detailsFetch,
  dropChosenOpportunities,
  focusSelection,
  focusSubmission,
  historyFetch,
  keepObservation,
  muteChange,
  observationSave,
  opportunitiesFetch,
} from './actions';
import { noHistoryFilters } from './filters';
import { keyOfTask } from './observations';
import type { TBegunObservation, TStoreOpportunities } from './types';

/** What belongs to the user who was there, and not to the restaurant. */
const NOTHING: { [Key in keyof Required<TStoreOpportunities>]: undefined } = {
  opportunities: undefined,
  chosenOpportunities: undefined,
  opportunityDetails: undefined,
  begunObservations: undefined,
  opportunityFilters: undefined,
  opportunityHistory: undefined,
};

/**
 * The type of the last parameter limits the cases that write through this to the opportunity
 * fields of a store, whose record holds other data as well.
 */
const change = (
  state: TStoresState,
  storeId: number,
  opportunities: TStoreOpportunities,
): TStoresState => mergeWithStore(state, storeId, opportunities);

/**
 * Keeps what is entered for a task, or forgets it when nothing is given, as after a successful
 * save.
 */
const keepBegun = (
  state: TStoresState,
  { storeId, ...task }: { storeId: number; id: number; taskId: number },
  begun?: TBegunObservation,
) => {
  const { begunObservations } = state[storeId] ?? {};
  const key = keyOfTask(task);
  const known = begunObservations?.[key];
  // What was entered earlier counts only for the same check point. For another one, what the user
  // has seen starts anew.
  const earlier = known?.checkPoint === begun?.checkPoint ? known : undefined;
  // The first text seen stays through all later edits, so that a save can tell the user's changes
  // from those that a refresh brought.
  const seen = earlier?.seen ?? begun?.seen;
  // The photo seen follows the newest entry until the user replaces or removes the photo. From
  // then on it stays, also where the photo is null for a removed one.
  const { seenPhoto } = (earlier?.photo === undefined ? begun : earlier) ?? {};
  return change(state, storeId, {
    begunObservations: { ...begunObservations, [key]: begun && { ...begun, seen, seenPhoto } },
  });
};

/** Each restaurant's part in what is kept of them all. */
export const opportunitiesReducer = createReducer<TStoresState>({}, (builder) =>
  builder
    .addCase(cleanUserSessionData, (state) =>
      Object.fromEntries(
        Object.entries(state).map(([storeId, store]) => [storeId, { ...store, ...NOTHING }]),
      ),
    )
    .addCase(opportunitiesFetch.success, (state, { payload, meta }) =>
      change(state, meta.storeId, { opportunities: payload }),
    )

    .addCase(focusSelection.success, (state, { payload, meta: { storeId } }) => {
      // Works as a switch: with 5 and 8 chosen, 5 leaves only 8, and 9 gives 5, 8 and 9. The limit
      // isn't checked here, so the saga has to do that before it dispatches the success.
      const chosen = state[storeId]?.chosenOpportunities ?? [];
      const others = chosen.filter((id) => id !== payload);
      return change(state, storeId, {
        chosenOpportunities: others.length < chosen.length ? others : [...chosen, payload],
      });
    })
    .addCase(dropChosenOpportunities, (state, { payload, meta: { storeId } }) =>
      change(state, storeId, {
        chosenOpportunities: state[storeId]?.chosenOpportunities?.filter(
          (id) => !payload.includes(id),
        ),
      }),
    )
    .addCase(focusSubmission.success, (state, { payload, meta: { storeId } }) =>
      change(state, storeId, {
        opportunities: state[storeId]?.opportunities
          ?.filter(({ id }) => payload.includes(id))
          .map((opportunity) => ({ ...opportunity, selected: true })),
        chosenOpportunities: undefined,
      }),
    )

    .addCase(muteChange.success, (state, { payload, meta: { storeId, id } }) =>
      change(state, storeId, {
        opportunities: state[storeId]?.opportunities?.map((opportunity) =>
          opportunity.id === id ? { ...opportunity, ...payload } : opportunity,
        ),
      }),
    )

    .addCase(detailsFetch.success, (state, { payload, meta: { storeId, id } }) => {
      // The details know the newest status, so it is copied to the same opportunity in the list. A
      // list that isn't loaded stays undefined.
      const { opportunities, opportunityDetails } = state[storeId] ?? {};
      const { status } = payload;
      return change(state, storeId, {
        opportunityDetails: { ...opportunityDetails, [id]: payload },
        // An observation may have brought it on.
        opportunities: opportunities?.map((opportunity) =>
          opportunity.id === id ? { ...opportunity, status } : opportunity,
        ),
      });
    })

    .addCase(keepObservation, (state, { payload, meta }) => keepBegun(state, meta, payload))
    .addCase(observationSave.success, (state, { meta }) => keepBegun(state, meta))

    .addCase(acceptHistoryOpportunityFilters, (state, { payload, meta }) => {
      // As long as nothing was accepted, the empty filters count as accepted, here and when an
      // answer arrives.
      const accepted = state[meta.storeId]?.opportunityFilters ?? noHistoryFilters;
      // Nobody would ask again for what the same filters have found.
      if (isSame(payload, accepted)) return state;
      // Filters and history change in one step, so items found with the old filters never stand
      // under the new ones.
      return change(state, meta.storeId, {
        opportunityFilters: payload,
        opportunityHistory: undefined,
      });
    })
    .addCase(historyFetch.success, (state, { payload, meta }) => {
      // These are the filters and the offset that the request was sent with, not those of now.
      const { storeId, storeIds, filters, offset } = meta;
      const store = state[storeId];
      // The user has other filters by now.
      if (!isSame(filters, store?.opportunityFilters ?? noHistoryFilters)) return state;
      // The offset tells where the page belongs in the list, and the id tells which items are the
      // same.
      return change(state, storeId, {
        opportunityHistory: {
          ...withPage(store?.opportunityHistory, payload, offset, ({ id }) => id),
          storeIds,
        },
      });
    }),
);
