/*
 * Holds the restaurant standards as parts, and groups these into chapters at the end. The chapters
 * go into the forms in types.ts, while smartVisit.ts takes single parts for its focus areas, so an
 * edit to a question shows in both kinds of visit. The order of questions matters too:
 * smartVisit.ts derives each metric's status and priority from the position within the part. The
 * chapters are built at load from the constants above them and must stay below these.
 */
import type { Chapter, Part, Question } from './words.ts';
import { good, grave, minor, notApplicable, noted, other, wiki } from './words.ts';

/**
 * Makes `summary` optional while `name`, `level` and `choices` stay required, so that the two
 * helpers below can supply the heading.
 */
type Unfiled = Omit<Question, 'summary'> & Partial<Question>;
/**
 * The question is spread last, so a heading of its own wins over the default, as the allergen
 * question does with "Local Standards". A `summary` passed as undefined would win as well and
 * leave the question without a heading.
 */
const food = (question: Unfiled): Question => ({ summary: 'Food Safety', ...question });
/**
 * Questions on service and growth don't use this helper; they name other headings themselves.
 */
const brand = (question: Unfiled): Question => ({ summary: 'Brand Standards', ...question });

/**
 * The dry store has to stay last: the question on frozen food takes the first three places and so
 * leaves it out, while the one on raw food uses all four.
 */
const places = [
  { name: 'Walk-in cooler' },
  { name: 'Make table' },
  { name: 'Freezer' },
  { name: 'Dry store' },
];

/**
 * Neighbouring ranges share their bound, so a reading of exactly 5 °C fits the good answer and
 * those above it. The two answers above 5 °C have the same range because time separates them: 7 °C
 * for one hour is minor, for four hours grave. For humidity the minor range covers the whole
 * scale, as the air can be off on either side. As smartVisit.ts counts, the four questions get the
 * priorities 34, 23, 32 and 11, and the fourth becomes the recognition.
 */
export const temperatures: Part = {
  name: 'Temperatures',
  questions: [
    food({
      name: 'The walk-in cooler keeps food between 1 and 5 °C',
      level: 3,
      code: 'FS-01',
      about:
        '• Measure in the middle of a product, not in the air.\n• Wait until the reading rests.',
      note: 'A door that was open for a delivery is no deviation if the food itself is cold.',
      wiki: wiki('cold-chain'),
      choices: [
        good('Between 1 and 5 °C', { value: ['TEMPERATURE', '1…5'] }),
        minor('Above 5 °C for less than four hours, food moved at once', {
          value: ['TEMPERATURE', '5…30'],
        }),
        grave('Above 5 °C for four hours or more, or nobody knows for how long', {
          value: ['TEMPERATURE', '5…30'],
          needsPhoto: true,
        }),
        notApplicable,
      ],
    }),
    food({
      name: 'Frozen food is kept at -18 °C or colder',
      level: 2,
      code: 'FS-02',
      choices: [
        good('-18 °C or colder', { value: ['TEMPERATURE', '-40…-18'] }),
        minor('Warmer than -18 °C, food still hard', { value: ['TEMPERATURE', '-18…0'] }),
        grave('Food has thawed', { needsPhoto: true, details: places.slice(0, 3) }),
        notApplicable,
      ],
    }),
    food({
      name: 'Hot food is held at 63 °C or above',
      level: 3,
      code: 'FS-03',
      repeated: 2,
      choices: [
        good('63 °C or above', { value: ['TEMPERATURE', '63…95'] }),
        grave('Below 63 °C', { value: ['TEMPERATURE', '0…63'], needsPhoto: true }),
        notApplicable,
      ],
    }),
    food({
      name: 'The air of the dough store is between 70 and 85 % humid',
      level: 1,
      choices: [
        good('As it should be', { value: ['HUMIDITY', '70…85'] }),
        minor('Too dry or too humid', { value: ['HUMIDITY', '0…100'] }),
        notApplicable,
      ],
    }),
  ],
};

/**
 * The first three questions have groups of their own, 12 to 14, but share family 1. They are
 * therefore not linked with each other, yet deviations in all three add up within the family;
 * giving them one group would undo that. The places are copied before `needsPhoto` is added,
 * because the list is shared with the temperatures and must not change there. "Another place" asks
 * for a note instead of a photo.
 */
export const storage: Part = {
  name: 'Storage and dates',
  questions: [
    food({
      name: 'Raw food is stored below and apart from food that is ready to eat',
      level: 2,
      code: 'FS-10',
      group: 12,
      family: 1,
      choices: [
        good('Everywhere'),
        grave('Not everywhere', {
          details: [
            ...places.map((place) => ({ ...place, needsPhoto: true })),
            { name: 'Another place', value: ['NOTE', '0…200'] },
          ],
        }),
      ],
    }),
    food({
      name: 'No food is past its use-by date',
      level: 2,
      code: 'FS-11',
      group: 13,
      family: 1,
      choices: [
        good('None'),
        minor('Without a label'),
        grave('Past its date', { value: ['DATE', '2020-01-01…2035-12-31'], needsPhoto: true }),
      ],
    }),
    food({
      name: 'Opened food is covered and labelled with the day on which it was opened',
      level: 1,
      code: 'FS-12',
      group: 14,
      family: 1,
      choices: [good('Always'), minor('Not always', { mostPhotos: 3 }), notApplicable],
    }),
    food({
      name: 'Chemicals are kept away from food',
      level: 2,
      code: 'FS-13',
      choices: [good('Yes'), grave('Beside or above food', { needsPhoto: true })],
    }),
  ],
};

/**
 * Hand washing and covered wounds share group 21, so they are linked and count once. The sinks and
 * the pests are the two questions with a `closure`, each of a different kind. The question on
 * pests takes a single answer, since "None" can't stand beside a finding, and its details differ
 * in proof: rodents and cockroaches need a photo, flies a number from 1 to 500.
 */
export const hygiene: Part = {
  name: 'People and pests',
  questions: [
    food({
      name: 'Every hand sink has hot and cold water, soap and paper towels',
      level: 3,
      code: 'FS-20',
      closure: 'EC',
      wiki: wiki('hand-washing'),
      choices: [
        good('Every one'),
        minor('Soap or towels are missing', { details: [{ name: 'Soap' }, { name: 'Towels' }] }),
        grave('No running water', { needsPhoto: true }),
      ],
    }),
    food({
      name: 'There is no sign of pests',
      level: 3,
      points: 2,
      code: 'FS-21',
      closure: 'IHH',
      isSingle: true,
      note: 'Look behind the fryers and below the dish washer.',
      choices: [
        good('None'),
        minor('Old droppings, pest control has been called', { needsPhoto: true }),
        grave('Live pests', {
          needsPhoto: true,
          details: [
            { name: 'Rodents', needsPhoto: true },
            { name: 'Cockroaches', needsPhoto: true },
            { name: 'Flies', value: ['NUMBER', '1…500'] },
          ],
        }),
      ],
    }),
    food({
      name: 'Hands are washed when the task changes, after a break and after touching face, hair, telephone, money or waste, for at least twenty seconds',
      level: 2,
      code: 'FS-22',
      group: 21,
      choices: [good('Always seen'), minor('Too short'), grave('Not washed'), notApplicable],
    }),
    food({
      name: 'Wounds are covered with a blue plaster and a glove',
      level: 1,
      code: 'FS-23',
      group: 21,
      choices: [good('Yes'), grave('No'), notApplicable],
    }),
    food({
      name: 'The team knows which products contain which allergens',
      level: 2,
      summary: 'Local Standards',
      choices: [
        good('Everybody asked knows, or knows where it stands'),
        minor('Some do', { value: ['PERCENTAGE', '1…99'] }),
        grave('Nobody does'),
      ],
    }),
  ],
};

/**
 * Not exported, so it reaches a form through `cleanliness`. Ovens and floors share group 31 and
 * count once. On floors, dirt and damage are separate minor answers because they carry different
 * `business` tags, CLEAN and RM. The number of broken fryers is recorded at level 0 and doesn't
 * count, even where `countedAs` gives it another heading.
 */
const kitchen: Part = {
  name: 'Kitchen',
  questions: [
    brand({
      name: 'Ovens and hoods are free of grease and crumbs',
      level: 1,
      group: 31,
      choices: [
        good('Clean', { business: 'CLEAN' }),
        minor('Dirty since today', { business: 'CLEAN' }),
        grave('Dirty for days', { business: 'CLEAN', needsPhoto: true }),
        notApplicable,
      ],
    }),
    brand({
      name: 'Floors, walls and drains are clean and whole',
      level: 2,
      group: 31,
      choices: [
        good('Clean and whole'),
        minor('Dirty', { business: 'CLEAN' }),
        minor('Damaged', { business: 'RM', value: ['NOTE', '0…300'] }),
        other,
      ],
    }),
    brand({
      name: 'Pans and tools are washed, rinsed and dried in the air',
      level: 1,
      choices: [good('Yes'), minor('Dried with a cloth'), grave('Not washed'), notApplicable],
    }),
    brand({
      name: 'Number of fryers out of order',
      level: 0,
      isDataOnly: true,
      choices: [noted('Counted', { value: ['NUMBER', '0…20'] }), notApplicable],
    }),
  ],
};

/**
 * With three questions this part has no fourth position, so as a focus area it offers deviations
 * and no recognition; a question added at the end would become one. For the rest rooms, what is
 * missing is chosen from details, so one answer can name paper, soap and towels together.
 */
export const diningRoom: Part = {
  name: 'Guests’ areas',
  questions: [
    brand({
      name: 'Tables, chairs and floor are clean',
      level: 1,
      choices: [good('Clean'), minor('Some are not'), grave('Most are not', { needsPhoto: true })],
    }),
    brand({
      name: 'Rest rooms are clean, stocked and checked every hour',
      level: 2,
      repeated: 1,
      choices: [
        good('Clean, stocked and checked'),
        minor('Not checked for', { value: ['TIME', '60…600'] }),
        minor('Something is missing', {
          details: [{ name: 'Paper' }, { name: 'Soap' }, { name: 'Towels or dryer' }],
        }),
        grave('Dirty', { needsPhoto: true, business: 'CLEAN' }),
        notApplicable,
      ],
    }),
    brand({
      name: 'Signs and menu boards are lit and up to date',
      level: 1,
      choices: [good('All'), minor('Not all', { business: 'RM' }), other, notApplicable],
    }),
  ],
};

/**
 * The range for "Too fast or too slow" includes that of "In time", because a wrong time can lie on
 * either side: 4 as well as 9. The share of covered toppings ends at 95, so anything fuller
 * belongs to "Evenly".
 */
export const products: Part = {
  name: 'Products',
  questions: [
    brand({
      name: 'The belt oven takes as long as the recipe says',
      level: 2,
      wiki: wiki('belt-times'),
      choices: [
        good('In time', { value: ['TIME', '5…8'] }),
        minor('Too fast or too slow', { value: ['TIME', '0…20'], mostPhotos: 1 }),
        notApplicable,
      ],
    }),
    brand({
      name: 'Toppings lie evenly and reach the edge',
      level: 1,
      choices: [
        good('Evenly'),
        minor('Covered only in part', { value: ['PERCENTAGE', '0…95'], business: 'TASTE' }),
        grave('A topping is missing', { business: 'TASTE', needsPhoto: true }),
      ],
    }),
    brand({
      name: 'Products are weighed, not guessed',
      level: 1,
      choices: [good('Weighed'), minor('Guessed', { business: 'PROFITABILITY' })],
    }),
  ],
};

/**
 * In the first question both "Yes" and "Later" carry the tag OSAT, so it is tagged whether guests
 * were greeted in time or not. The other two questions tag their deviations alone. A time of
 * exactly 10 fits both "In time" and "Late".
 */
export const service: Part = {
  name: 'Speed and service',
  questions: [
    {
      name: 'Guests are greeted within ten seconds',
      summary: 'Operations',
      level: 1,
      choices: [good('Yes', { business: 'OSAT' }), minor('Later', { business: 'OSAT' }), other],
    },
    {
      name: 'Orders leave the counter in time',
      summary: 'Operations',
      level: 2,
      choices: [
        good('In time', { value: ['TIME', '0…10'] }),
        minor('Late', { value: ['TIME', '10…60'], business: 'SPEED' }),
        grave('An order was forgotten', { business: 'SPEED' }),
        notApplicable,
      ],
    },
    {
      name: 'The shift has a leader who walks the restaurant every hour',
      summary: 'Operations',
      level: 1,
      choices: [good('Seen'), minor('Not seen', { business: 'PEOPLE' })],
    },
  ],
};

/**
 * Its heading, "Growth Optimization", survives in the OXA and PLEK audits, whose form takes the
 * chapters as they are and not through `countedAs`.
 */
export const growth: Part = {
  name: 'Growth',
  questions: [
    {
      name: 'Guests are offered a side or a drink',
      summary: 'Growth Optimization',
      level: 1,
      choices: [good('Always', { business: 'GROW' }), minor('Not always', { business: 'GROW' })],
    },
    {
      name: 'Delivery partners show the whole menu and the right opening hours',
      summary: 'Growth Optimization',
      level: 2,
      choices: [good('All of them'), minor('Not all', { business: 'SALES' }), notApplicable],
    },
  ],
};

/**
 * Thirteen questions in all: four, four and five. Parts are held by reference, not copied, so
 * these are the very objects that the focus areas use.
 */
export const foodSafety: Chapter = {
  name: 'Food Safety',
  parts: [temperatures, storage, hygiene],
};
/**
 * Groups 31 and the like lie within one part, so this chapter can be used without the others and
 * no link is cut.
 */
export const cleanliness: Chapter = { name: 'Cleanliness', parts: [kitchen, diningRoom] };
export const quality: Chapter = { name: 'Product Quality', parts: [products] };
/**
 * Left out of the common restaurant form; Perfect Ops and Perfect Food add it under headings of
 * their own.
 */
export const operations: Chapter = { name: 'Operations', parts: [service] };
export const opportunities: Chapter = { name: 'Growth', parts: [growth] };
