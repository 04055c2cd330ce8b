/*
 * Builds the test IDs of visit creation, so far for SearchBar.
 */
import { createParentTestIDObject } from '@/utils/testIds';

export const visitCreationTestIDs = createParentTestIDObject('VisitCreation', ['SearchBar']);
