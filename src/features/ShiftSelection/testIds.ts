/*
 * Builds the test ids of two restaurant lists from a parent name and element names.
 */
import { createParentTestIDObject } from '@/utils/testIds';

export const selectStoresTestIDs = createParentTestIDObject('SelectStores', [
  'FranchiseeStoreSelectionButtonNative',
  'LogoutButtonNative',
]);

export const storeSelectionTestIDs = createParentTestIDObject('SelectAreaStore', [
  'LogoutButtonNative',
]);
