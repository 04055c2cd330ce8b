/*
 * Keeps the table of areas that a Smart Visit can focus on, each paired with the `Part` that holds
 * its questions. A list of codes picks rows through `chosen`, which feeds both the focus areas and
 * the chapters of the form, so the two agree in content and order. The offered metrics are worked
 * out once at load from the same parts: the level weighs ten, and earlier questions get a little
 * more.
 */
import type { z } from 'zod';
import type { focusAreaSchema, offeredAreaSchema } from './schemas.ts';
import {
  diningRoom,
  hygiene,
  products,
  service,
  storage,
  temperatures,
} from './standards/restaurant.ts';
import type { Chapter, Part } from './standards/words.ts';

type FocusArea = z.output<typeof focusAreaSchema>;

/**
 * Returns a pair so that the questions stay out of the `FocusArea` object itself.
 */
const area = (
  id: number,
  code: string,
  name: string,
  description: string,
  priorityScore: number,
  part: Part,
): [FocusArea, Part] => {
  // The limit itself is not critical: 84 gives CRITICAL, while 71 or exactly 80 gives STANDARD.
  const isCritical = priorityScore > 80;
  return [
    {
      id,
      code,
      name,
      description,
      status: isCritical ? 'CRITICAL' : 'STANDARD',
      statusLabel: isCritical ? 'Critical' : 'Standard',
      priorityScore,
    },
    part,
  ];
};

/** What a Smart Visit can look at, each with its questions. */
const areas = [
  area(1, 'COLD', 'Cold chain', 'Two audits in a row found warm food.', 96, temperatures),
  area(2, 'HANDS', 'Hands and pests', 'An audit found a sink without soap.', 84, hygiene),
  area(3, 'SPEED', 'Speed of service', 'Guests wait longer than last month.', 71, service),
  area(4, 'TASTE', 'Products', 'Guests write about cold or uneven products.', 64, products),
  area(5, 'GUESTS', 'Guests’ areas', 'Rest rooms were mentioned four times.', 52, diningRoom),
  area(6, 'DATES', 'Storage and dates', 'Little food was thrown away too early.', 38, storage),
];

/**
 * The result follows the table, not the codes: DATES before COLD still yields the cold chain
 * first. Unknown codes are dropped silently and repeated ones add nothing.
 */
const chosen = (codes: readonly string[]) => areas.filter(([{ code }]) => codes.includes(code));

export const focusAreasOf = (codes: readonly string[]): FocusArea[] =>
  chosen(codes).map(([found]) => found);

/** What lately went wrong in an area, and what went well. */
export const offeredAreas: z.output<typeof offeredAreaSchema>[] = areas.map(([found, part]) => ({
  ...found,
  metrics: part.questions.map(({ name, level }, index) => ({
    name,
    level,
    status: index % 4 === 3 ? 'RECOGNITION' : 'DEVIATION',
    priorityScore: level * 10 + (part.questions.length - index),
  })),
}));

/**
 * The chapter takes the area's name and the part keeps its own, so HANDS gives "Hands and pests"
 * with the part "People and pests" inside.
 */
export const questionsOf = (codes: readonly string[]): Chapter[] =>
  chosen(codes).map(([{ name }, part]) => ({ name, parts: [part] }));

const metric = (name: string, value: number, priorityScore: number, description?: string) => ({
  name,
  value,
  priorityScore,
  description,
});

/** What went well lately, for the coach to praise. */
export const recognitionMetrics = [
  metric('Orders in time', 94.256, 9, 'Orders that left the counter within ten minutes.'),
  metric('Guests who would come again', 88, 8, 'Of those who answered on their receipt.'),
  metric('Routines submitted in time', 97.5, 7, 'All routines of the last 30 days.'),
  metric('Food cost on plan', 91, 6),
  metric('Training finished', 76, 5, 'Courses that the team has finished.'),
  metric('Right first time', 98.1, 4, 'Orders without a complaint.'),
  metric('Shifts fully staffed', 83, 3, 'Shifts with everybody who was planned.'),
];
