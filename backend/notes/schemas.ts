/*
 * Describes what the shift-notes routes take and return, and derives the types Summary and Entry
 * from the same schemas, so that a changed field shows up in the code that builds them.
 */
import { z } from 'zod';
import { shiftTypeSchema } from '../restaurants/schemas.ts';

/**
 * Shared by entries and counts, so both speak of the same kinds.
 */
const entryTypeSchema = z.enum(['NOTE', 'CORRECTIVE_ACTION', 'COMMENT']);

export const newNoteSchema = z.strictObject({ value: z.string().max(255), shiftId: z.int() });

export const createdNoteSchema = z.object({
  checklistInstanceId: z.int(),
  checklistItemId: z.int(),
  createdBy: z.string(),
  createdAt: z.string(),
});

export const summarySchema = z.object({
  checklistInstanceId: z.int(),
  shiftId: z.int(),
  lead: z.string().optional(),
  notesCount: z.int(),
  shiftType: shiftTypeSchema,
  shiftStartTimestamp: z.string(),
  shiftEndTimestamp: z.string(),
  feedId: z.int(),
  id: z.string(),
});
export type Summary = z.output<typeof summarySchema>;

/**
 * One shape serves three kinds: checklistItemName is missing for a plain note, and actions is an
 * empty list unless it is a corrective action.
 */
const entrySchema = z.object({
  type: entryTypeSchema,
  value: z.string().optional(),
  images: z.array(z.object({ imageUrl: z.string() })),
  createdBy: z.string().optional(),
  created: z.string(),
  checklistItemName: z.string().optional(),
  actions: z.array(z.string()),
  comment: z.string().optional(),
});
export type Entry = z.output<typeof entrySchema>;

export const detailSchema = z.object({
  shiftType: shiftTypeSchema,
  shiftStartTimestamp: z.string(),
  notes: z.array(entrySchema),
});

export const countsSchema = z.object({
  checklistInstanceId: z.int(),
  notes: z.array(z.object({ type: entryTypeSchema, notesCount: z.int() })),
});
