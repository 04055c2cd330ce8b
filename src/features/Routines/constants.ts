/*
 * Holds the names shared across the routines feature: action domains, screen routes and logged
 * events.
 */
import { EReducerBasename } from '@/state/slices';

/** The domains of the newer actions. They are told apart by case: the older ones have names of their own. */
export const CHECKLISTS_DOMAIN = EReducerBasename.Checklists.toUpperCase();
/**
 * Derived from the reducer's name, so renaming that changes the domain as well.
 */
export const CHECKLIST_DETAILS_DOMAIN = EReducerBasename.ChecklistDetails.toUpperCase();

/**
 * `as const` keeps each value as a literal type instead of a plain string.
 */
export const EChecklistRoutes = {
  CHECKLISTS_TAB_NAVIGATOR: 'CHECKLISTS_TAB_NAVIGATOR',
  CHECKLISTS_CURRENT: 'CHECKLISTS_CURRENT',
  CHECKLISTS_HISTORY: 'CHECKLISTS_HISTORY',
  CHECKLIST_DETAILS: 'CHECKLIST_DETAILS',
  CHECKLIST_HISTORY_DETAILS: 'CHECKLIST_HISTORY_DETAILS',
  SHIFT_NOTES: 'SHIFT_NOTES',
  ADD_PHOTOS: 'ADD_PHOTOS',
  OTHER_FORMS: 'OTHER_FORMS',
  CREATE_SNOOZE: 'CREATE_SNOOZE',
  SNOOZE_LIST: 'SNOOZE_LIST',
  CURRENT_SHIFT_NOTES_FORM: 'CURRENT_SHIFT_NOTES_FORM',
  IN_PROGRESS: 'IN_PROGRESS',
} as const;

/**
 * Keys and values differ here: `ICON_PRESS` stands for "routine_bottombar_icon_press".
 */
export const ERoutineEventLogger = {
  ROUTINE_NOTIFICATION_PRESS: 'routine_notification_press',
  ICON_PRESS: 'routine_bottombar_icon_press',
  ROUTINE_ITEM_PRESS: 'routine_item_press',
  ROUTINE_FORM_SUBMIT_BTM_PRESS: 'routine_form_complete_btn_press',
} as const;
