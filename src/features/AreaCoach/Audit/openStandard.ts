/*
 * Leads from anywhere in the app to one standard, by turning its key into positions and these into
 * nested route names: the visit's home, the category's tab, then the page within it. What to open
 * and highlight travels in the innermost params.
 */
import { EAppNavigatorRoutes } from '@/navigation/routes';
import { navigateWithinAppNavigator } from '@/navigation/service';
import { createUuid } from '@/utils/random';
import { EAuditRoutes } from './constants';
import {
  extractIdsFromNextKey,
  generateAuditCategoryTabRoute,
  generateAuditSubCategoryTabRoute,
} from './keys';
import type { TSubCategoryParams } from './navigation';
import type { TStandard } from './types';

/** Leads to a standard in its place in the open visit. It opens, and the answers given stand out. */
export function openStandard(
  visitId: number,
  { id, clientStandardKey }: Pick<TStandard, 'id' | 'clientStandardKey'>,
  picklistIds?: number[],
) {
  // A position that the key doesn't yield counts as 0, so the way leads to the first category,
  // page or standard.
  const place = extractIdsFromNextKey(clientStandardKey);
  const { categoryIndex = 0, subcategoryIndex = 0, standardIndex = 0 } = place;
  // For standardIndex 2 the text ends in "_2". The new id before it makes the params differ even
  // when the same standard is opened again.
  const page: Partial<TSubCategoryParams> = {
    overrideInitialStandardIndex: `${createUuid()}_${standardIndex}`,
    activeStandardId: id,
    activePicklistIds: picklistIds,
  };
  navigateWithinAppNavigator(EAppNavigatorRoutes.AREA_COACH_AUDIT_HOME, {
    screen: EAuditRoutes.AuditHome,
    // The visit's own parameters stay.
    merge: true,
    pop: true,
    params: {
      visitId,
      screen: generateAuditCategoryTabRoute(categoryIndex),
      params: {
        screen: generateAuditSubCategoryTabRoute(categoryIndex, subcategoryIndex),
        params: page,
      },
    },
  });
}
