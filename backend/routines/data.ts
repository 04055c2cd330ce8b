/*
 * Holds the templates that routines are built from: those for shifts, the forms and a large
 * inventory. Questions come from small helpers, which take the wording, any limits and the extras
 * such as actions, photos and sensors. Names of equipment and unit numbers in `sensor` correspond
 * to the kinds and orders in the restaurants' equipment. Templates are constants and share limits
 * and lists of actions, so whoever builds a routine from them must not change them.
 */
import type { Question, Template } from './templates.ts';
import { date, money, oilQuality, temperature, text, wholeNumber, yesNo } from './templates.ts';

/**
 * Gives keys such as `checklists.content.template.line_check.name`. The name passed in must be
 * unique, since it is the only part that differs.
 */
const keyOf = (name: string) => `checklists.content.template.${name}.name`;

/**
 * Both bounds are included, so 0 and 5 pass and 5.1 doesn't. The same object serves the shift
 * routines, the delivery form and the inventory, so a change here reaches all of them.
 */
const chilled = { gte: 0, lte: 5 };
/**
 * Shared by chilled equipment in the shift routines and by the inventory. The delivery form has
 * actions of its own, because there the food can still be refused.
 */
const chilledActions = [
  'Move the food to another chiller',
  'Throw away food that was above 8 °C for two hours',
  'Call the service company',
];

/**
 * The question about illness leads to two follow-ups, which end up in the same list right behind
 * it. The freezer has only an upper bound, so no reading is too cold. In the prep table's group,
 * each food keeps a short title beside the full question. Cheese and chicken get units 1 and 2,
 * and the tomato has no sensor, which fits the usual two prep tables. The fryers are asked about
 * by number and likewise match the usual two.
 */
const startOfShift: Template = {
  key: keyOf('food_safety_start'),
  name: 'Start of shift food safety',
  category: 'FOOD SAFETY',
  qualifier: 'CRITICAL',
  description: 'Walk the kitchen before the first order goes out.',
  details: 'Whoever leads the shift does this walk in person. Don’t copy earlier readings.',
  due: 90,
  sections: [
    {
      name: 'Team',
      description: 'Healthy people, clean hands',
      questions: [
        yesNo('Are all hand sinks stocked with soap and paper towels?', {
          tag: 'Food safety',
          actions: ['Restock the sink now', 'Close the sink and put up a sign'],
        }),
        yesNo('Is everybody on shift free of symptoms of illness?', {
          details: 'Sickness, fever, jaundice or infected cuts: the person must not handle food.',
          followUps: {
            after: { eq: ['NO'] },
            questions: [
              text('Who was sent home?'),
              yesNo('Has their workplace been disinfected?', { photo: 'offered' }),
            ],
          },
        }),
      ],
    },
    {
      name: 'Cold storage',
      description: 'Probe the warmest place, near the door',
      questions: [
        temperature('Walk-in chiller', chilled, {
          tag: 'Food safety',
          sensor: ['WALK_IN_CHILLER', 1],
          actions: chilledActions,
          actionNeeds: ['comment'],
        }),
        temperature(
          'Walk-in freezer',
          { lte: -15 },
          {
            sensor: ['WALK_IN_FREEZER', 1],
            actions: [
              'Keep the door closed and measure again in 30 minutes',
              'Call the service company',
            ],
            canSnooze: true,
          },
        ),
      ],
      groups: [
        {
          name: 'Prep table',
          description: 'Temperature of each well',
          detail: 'Probe the middle of the food, not the top.',
          questions: ['Cheese', 'Cooked chicken', 'Sliced tomato'].map((food, index) =>
            temperature(`Prep table: ${food.toLowerCase()}`, chilled, {
              title: food,
              actions: chilledActions,
              sensor: index < 2 ? ['PREP_TABLE', index + 1] : undefined,
            }),
          ),
        },
      ],
    },
    {
      name: 'Fryers',
      questions: [oilQuality('Oil quality of fryer 1'), oilQuality('Oil quality of fryer 2')],
    },
  ],
};

/**
 * The follow-up for the holding cabinet starts exactly where the limit ends: a reading of 63
 * passes, while 62 is out of range and asks for the temperature after reheating. These two bounds
 * have to change together, or some readings would either fail without the follow-up or pass with
 * it. The follow-up has its own limit of 75, the same temperature that the action names. This
 * template is for the DAY shift; `shiftRoutines` makes the one for the other shifts from it.
 */
const lineCheck: Template = {
  key: keyOf('line_check'),
  name: 'Line temperature check',
  category: 'FOOD SAFETY',
  description: 'Everything that is ready to serve',
  due: 105,
  shifts: ['DAY'],
  sections: [
    {
      name: 'Hot line',
      questions: [
        temperature(
          'Hot holding cabinet',
          { gte: 63 },
          {
            tag: 'Food safety',
            sensor: ['HOLDING_CABINET', 1],
            actions: ['Reheat the food to 75 °C', 'Throw the food away'],
            actionNeeds: ['comment'],
            followUps: {
              after: { lt: 63 },
              questions: [
                temperature(
                  'Temperature after reheating',
                  { gte: 75 },
                  { actions: ['Throw the food away'] },
                ),
              ],
            },
          },
        ),
        yesNo('Does every tray show until when it can be sold?', {
          photo: 'required',
          canSnooze: true,
        }),
      ],
    },
    {
      name: 'Drinks',
      questions: [
        temperature('Drinks fridge', chilled, {
          sensor: ['DRINKS_FRIDGE', 1],
          actions: chilledActions,
        }),
        wholeNumber('How many bottles are past their date?'),
      ],
    },
  ],
};

/**
 * Two questions offer extras of different kinds: the first can be snoozed and can take a photo,
 * and the second suggests actions. The last one needs just an answer.
 */
const diningRoom: Template = {
  key: keyOf('dining_room'),
  name: 'Dining room and rest rooms',
  category: 'CLEANING',
  description: 'See the restaurant as a guest does',
  due: 240,
  sections: [
    {
      name: 'Guest areas',
      questions: [
        yesNo('Are tables, chairs and floor clean?', { photo: 'offered', canSnooze: true }),
        yesNo('Are the rest rooms clean and stocked?', {
          actions: ['Clean them now', 'Close them and put up a sign'],
        }),
        yesNo('Is the entrance free of litter?'),
      ],
    },
  ],
};

/**
 * Both questions about pin pads carry their counter's number in the wording, which is what tells
 * the two answers apart. Comments are offered, not required, on the cash difference and on the
 * message to the next lead.
 */
const handover: Template = {
  key: keyOf('handover'),
  name: 'End of shift handover',
  category: 'READY FOR REVENUE',
  description: 'Leave the restaurant as you would like to find it',
  due: -30,
  sections: [
    {
      name: 'Money',
      questions: [
        money('Cash in the safe'),
        money('Cash difference of the shift', { comment: 'offered' }),
        text('Pin Pad Serial Number - Front Counter 1'),
        text('Pin Pad Serial Number - Front Counter 2'),
      ],
    },
    {
      name: 'Stock',
      questions: [
        wholeNumber('Portions thrown away'),
        date('Earliest use-by date in the chiller'),
        text('What should the next lead know?', { comment: 'offered' }),
      ],
    },
  ],
};

/**
 * The copy of `lineCheck` shares its sections, so a change to the questions reaches both
 * templates. Only the key and the shifts differ, and between them the two cover each shift type
 * once: DAY here, EVENING and OVERNIGHT there.
 */
export const shiftRoutines: readonly Template[] = [
  startOfShift,
  lineCheck,
  // Another template for the later shifts, under the same name.
  { ...lineCheck, key: keyOf('line_check_late'), shifts: ['EVENING', 'OVERNIGHT'] },
  diningRoom,
  handover,
];

/**
 * Exported so that other code can tell this form from the rest without repeating its key.
 */
export const SHIFT_NOTES_KEY = keyOf('shift_notes');

/**
 * Unlike the shift routines, these have a `group` and neither a due value nor shifts. Shift Notes
 * has ten equal text questions, numbered from 1, each with room for a photo. The groups differ
 * from form to form, so each of them holds one form at present.
 */
export const forms: readonly Template[] = [
  {
    key: SHIFT_NOTES_KEY,
    name: 'Shift Notes',
    group: 'SHIFT_NOTES',
    sections: [
      {
        name: 'Notes',
        questions: Array.from({ length: 10 }, (_, index) =>
          text(`Note ${index + 1}`, { photo: 'offered' }),
        ),
      },
    ],
  },
  {
    key: keyOf('delivery'),
    name: 'Delivery check',
    category: 'FOOD SAFETY',
    description: 'For every delivery, before you sign for it',
    group: 'AS_REQUIRED',
    sections: [
      {
        name: 'Delivery',
        questions: [
          text('Supplier'),
          temperature('Warmest chilled item', chilled, {
            actions: ['Refuse the item', 'Refuse the whole delivery'],
            actionNeeds: ['photo'],
          }),
          yesNo('Is the packaging clean and undamaged?', { photo: 'offered' }),
        ],
      },
    ],
  },
  {
    key: keyOf('deep_clean'),
    name: 'Weekly deep clean',
    category: 'CLEANING',
    group: 'WEEKLY',
    sections: [
      {
        name: 'Kitchen',
        questions: [
          yesNo('Have the extraction filters been degreased?', { photo: 'required' }),
          yesNo('Has the floor behind the fryers been scrubbed?', { photo: 'offered' }),
          yesNo('Has the ice machine been emptied and cleaned?'),
        ],
      },
    ],
  },
  {
    key: keyOf('pest_walk'),
    name: 'Pest walk',
    category: 'PEST WALK',
    group: 'MONTHLY',
    sections: [
      {
        name: 'Inside and outside',
        questions: [
          yesNo('Are all bait stations in place and untouched?', {
            actions: ['Call pest control today'],
            actionNeeds: ['comment', 'photo'],
          }),
          yesNo('Do all doors close without a gap?', { comment: 'required' }),
        ],
      },
    ],
  },
  {
    key: keyOf('feedback'),
    name: 'How do the routines work for you?',
    group: 'FEEDBACK',
    sections: [
      {
        name: 'Feedback',
        questions: [
          yesNo('Did today’s routines fit your restaurant?'),
          text('What would you change?'),
        ],
      },
    ],
  },
];

/**
 * Each area becomes a section of 50 questions, so the length of this list sets the size of the
 * inventory: ten areas make 500.
 */
const areas = [
  'Kitchen line',
  'Cold storage',
  'Dry storage',
  'Dishwashing',
  'Front counter',
  'Dining room',
  'Drive-through',
  'Rest rooms',
  'Office',
  'Outside',
];
/**
 * Picks the kind of question by the item's number, so the mix is the same on every run. Of 50
 * items, 5 ask for text, 5 for a count, 10 for a temperature and 30 for yes or no. Numbers start
 * at 1.
 */
const inventoryQuestion = (area: string, number: number): Question => {
  const name = `${area}: item ${number}`;
  // Tens come first because they are multiples of five as well; after the next test, item 10 would
  // ask for a count.
  if (number % 10 === 0) return text(`${name}, serial number`);
  // Reached by 5, 15, 25, 35 and 45 only.
  if (number % 5 === 0) return wholeNumber(`${name}, how many?`);
  // Items 20 and 40 are multiples of four too but have already become text, which leaves 10 of the
  // 12.
  if (number % 4 === 0)
    return temperature(`${name}, temperature`, chilled, { actions: chilledActions });
  return yesNo(`${name} is present and works`, { photo: 'offered', actions: ['Order a repair'] });
};

/** 500 questions, to see how the app copes. */
export const inventory: Template = {
  key: keyOf('inventory'),
  name: 'Yearly equipment inventory',
  category: 'READY FOR REVENUE',
  due: 420,
  sections: areas.map((area) => ({
    name: area,
    questions: Array.from({ length: 50 }, (_, index) => inventoryQuestion(area, index + 1)),
  })),
};
