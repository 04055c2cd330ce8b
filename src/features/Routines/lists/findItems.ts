/*
 * Searches both storages for questions that pass a test and returns each with the address needed
 * to change it. The nested list storage is walked first, then the flat dynamic stores. Only
 * addresses from the latter carry a stateKey, which tells the two apart.
 */
import { stateKeys } from '../questions/keys';
import type { TChecklistItem, TRoutineItemMeta } from '../questions/types';
import type { TStoredChecklists } from '../types';

type TFound = { item: TChecklistItem; address: TRoutineItemMeta };
type TItemTest = (item: TChecklistItem, checklistId: number, storeId: number) => unknown;

/** All questions, in both storages, that pass the test. */
export function findItems(state: TStoredChecklists, test: TItemTest): TFound[] {
  const found: TFound[] = [];
  for (const { storeId, data = [] } of state.current) {
    for (const { id: checklistId, sections = [] } of data) {
      for (const { id: sectionId, items = [], groups = [] } of sections) {
        // Putting the section's own questions first, as a holder without an id, lets one loop
        // serve them and the groups.
        for (const holder of [{ id: undefined, items }, ...groups]) {
          for (const item of holder.items) {
            if (!test(item, checklistId, storeId)) continue;
            const place = { storeId, checklistId, sectionId, groupId: holder.id };
            found.push({ item, address: { ...place, itemId: item.id } });
          }
        }
      }
    }
  }
  for (const stateKey of stateKeys) {
    for (const { storeId, itemsAdapter } of Object.values(state[stateKey])) {
      for (const item of Object.values(itemsAdapter.entities)) {
        // Ids that a stored question lacks become 0, both for the test and in the address.
        const { id: itemId, checklistId = 0, sectionId = 0, groupId } = item;
        if (!test(item, checklistId, storeId)) continue;
        const place = { storeId, checklistId, sectionId, groupId, stateKey };
        found.push({ item, address: { ...place, itemId } });
      }
    }
  }
  return found;
}
