import type { ShiftType } from '../restaurants/schemas.ts';
import type { AnswerType, InputSource, Limits, RoutineAnswer } from './schemas.ts';

export type Question = {
  type: AnswerType;
  name: string;
  /** The heading of a cell in a group. */
  title?: string;
  details?: string;
  tag?: string;
  inputs?: readonly InputSource[];
  photo?: 'required' | 'offered';
  comment?: 'required' | 'offered';
  /** Answers outside these limits ask for one of the actions. */
  limits?: Limits;
  actions?: readonly string[];
  actionNeeds?: readonly ('comment' | 'photo')[];
  /** The equipment, by its kind and number, whose sensor can answer. */
  sensor?: readonly [equipment: string, unit: number];
  canSnooze?: boolean;
  /** Asked only after such an answer. */
  followUps?: { after: Limits; questions: readonly Question[] };
};

export type Template = {
  key: string;
  name: string;
  category?: string;
  qualifier?: string;
  description?: string;
  details?: string;
  /** The form's group; routines of a shift have none. */
  group?: RoutineAnswer['checklistGroup'];
  /** Only asked in these shifts; without it in all. */
  shifts?: readonly ShiftType[];
  /** Minutes after the shift's start, or before its end when negative. */
  due?: number;
  sections: readonly {
    name: string;
    description?: string;
    questions: readonly Question[];
    groups?: readonly {
      name: string;
      description: string;
      detail?: string;
      questions: readonly Question[];
    }[];
  }[];
};

type Extra = Omit<Question, 'type' | 'name' | 'limits'>;

/** Asks for a yes, a no or "not applicable"; anything but a yes needs an action, if there are any. */
export const yesNo = (name: string, extra: Extra = {}): Question => ({
  type: 'YESNO',
  name,
  limits: extra.actions && { eq: ['Y', 'N/A'] },
  comment: 'offered',
  ...extra,
});

export const temperature = (name: string, limits: Limits, extra: Extra = {}): Question => ({
  type: 'TEMPERATURE',
  name,
  limits,
  inputs: extra.sensor ? ['USER', 'MFT', 'IOT'] : ['USER', 'MFT'],
  photo: 'offered',
  comment: 'offered',
  ...extra,
});

export const text = (name: string, extra: Extra = {}): Question => ({
  type: 'TEXT',
  name,
  ...extra,
});
export const date = (name: string): Question => text(name, { inputs: ['DATE'] });
export const wholeNumber = (name: string): Question => ({ type: 'INTEGER', name });
export const money = (name: string, extra: Extra = {}): Question => ({
  type: 'CURRENCY',
  name,
  ...extra,
});

export const oilQuality = (name: string): Question => ({
  type: 'TEXT',
  name,
  inputs: ['USER', 'MFT_OIL', 'DPS'],
  limits: { lte: 24 },
  actions: ['Change the oil before the next batch', 'Filter the oil and measure again'],
  details: 'Measure at frying temperature. Above 24 % the oil has to be changed.',
});
