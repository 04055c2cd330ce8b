/*
 * Builds the question sets for product tests, the equipment profile, country reviews and one very
 * long audit. Small builders fill in the summary, level and answers that similar questions share,
 * so a change in a builder reaches all questions made with it. The product test is a function
 * because its wording depends on the product; the other sets are constants, built once at load and
 * shared by whoever imports them. The long audit isn't written out but multiplied from lists of
 * areas and checks, whose order decides levels, headings and codes.
 */
import type { Chapter, Choice, Question } from './words.ts';
import { good, grave, minor, notApplicable, noted, other, wiki } from './words.ts';

// One product, tasted

const tasted = (name: string, best: string, fair: string, poor: string): Question => ({
  name,
  summary: 'Brand Standards',
  level: 1,
  isSingle: true,
  choices: [
    good(best, { score: 3 }),
    minor(fair, { score: 1 }),
    grave(poor, { score: 0, needsPhoto: true }),
    notApplicable,
  ],
});

/**
 * The product's name enters a single question: "Wings" gives "Wings: bite", and the rest is the
 * same for every product. The temperature question is written out instead of using `tasted`,
 * because each of its answers asks for a reading and it has no N/A. Its ranges share their bounds,
 * so 65 fits both "Hot" and "Warm", and the answer chosen tells them apart.
 */
export const productTest = (product: string): readonly Chapter[] => [
  {
    name: 'Product Quality',
    parts: [
      {
        name: 'Look',
        questions: [
          tasted('Colour', 'Golden brown', 'A little pale or dark', 'Raw or burnt'),
          tasted('Size and shape', 'As in the picture', 'Slightly off', 'Torn or folded'),
          tasted('Toppings and sauce', 'Even to the edge', 'Thin in places', 'Missing or wrong'),
          tasted('Cut', 'Clean, equal pieces', 'Uneven', 'Not cut through'),
        ],
      },
      {
        name: 'Taste',
        questions: [
          tasted(`${product}: bite`, 'Crisp outside, soft inside', 'Slightly tough', 'Soggy'),
          tasted('Taste', 'As it should be', 'Bland', 'Off'),
          {
            name: 'Temperature when served',
            summary: 'Brand Standards',
            level: 1,
            isSingle: true,
            choices: [
              good('Hot', { score: 3, value: ['TEMPERATURE', '65…95'] }),
              minor('Warm', { score: 1, value: ['TEMPERATURE', '45…65'] }),
              grave('Cold', { score: 0, value: ['TEMPERATURE', '0…45'] }),
            ],
          },
        ],
      },
    ],
  },
];

// What stands in a restaurant: nothing is judged

const fact = (name: string, ...choices: Choice[]): Question => ({
  name,
  summary: 'Operations',
  level: 0,
  isDataOnly: true,
  choices: [...choices, notApplicable],
});

/**
 * Each question goes through `fact`, which sets level 0 and `isDataOnly` and puts N/A after the
 * given answers. The answers come from `noted`, so even "Out of order" carries the scoring W and
 * not that of a deviation; it asks for a photo all the same.
 */
export const equipmentProfile: readonly Chapter[] = [
  {
    name: 'Equipment',
    parts: [
      {
        name: 'Ovens and fryers',
        questions: [
          fact('Oven: make and model', noted('On its plate', { value: ['NOTE', '0…120'] })),
          fact('Oven: last service', noted('Date', { value: ['DATE', '2015-01-01…2035-12-31'] })),
          fact('Number of fryers', noted('Counted', { value: ['NUMBER', '0…20'] })),
        ],
      },
      {
        name: 'Cooling',
        questions: [
          fact(
            'Walk-in cooler: state',
            noted('Good'),
            noted('Works, needs repair', { needsPhoto: true }),
            noted('Out of order', { needsPhoto: true }),
          ),
          fact('Shelves in use', noted('Share', { value: ['PERCENTAGE', '0…100'] })),
        ],
      },
    ],
  },
];

// A whole country, or one franchisee

const business = (name: string, about: string): Question => ({
  name,
  about,
  summary: 'Operations',
  level: 1,
  choices: [
    good('On plan'),
    minor('Behind, with a plan', { value: ['NOTE', '0…1000'] }),
    grave('Behind, without a plan', { value: ['NOTE', '0…1000'] }),
    notApplicable,
  ],
});

/**
 * Both answers that are behind plan ask for a note, while "On plan" asks for nothing. In types.ts
 * the Market Review and the Franchise Review use this same array, so a changed question changes
 * both.
 */
export const marketReview: readonly Chapter[] = [
  {
    name: 'Market',
    parts: [
      {
        name: 'Restaurants',
        questions: [
          business('New restaurants open as planned', 'Compare with this year’s plan.'),
          business('Audits are done twice a year in every restaurant', 'Count those of 12 months.'),
          business('Suppliers are approved', 'Ask for the list, and look at three of them.'),
        ],
      },
      {
        name: 'People',
        questions: [
          business('Every restaurant has a trained manager', 'Trainees don’t count.'),
          business('Area coaches visit each restaurant every month', 'See their calendars.'),
        ],
      },
    ],
  },
];

// An audit as long as they come: 600 standards with 10 answers each

const areas = [
  'Delivery bay',
  'Dry store',
  'Walk-in cooler',
  'Freezer',
  'Preparation table',
  'Make table',
  'Ovens',
  'Fryers',
  'Packing shelf',
  'Counter',
  'Dining room',
  'Car park and bins',
];
/**
 * Order carries meaning here. `everyStandard` knows Storage by its position, the third key, so
 * moving it would shift the food safety heading and the codes to another aspect. Within each list
 * the first check gets level 3, the next three level 2 and the rest level 1, and the fifth gets
 * the wiki page. Put the gravest check first, and keep ten in each list if the total is to stay 12
 * × 5 × 10 = 600.
 */
const aspects = {
  Cleanliness: [
    'the floor is swept and mopped',
    'walls and ceiling have no stains',
    'corners and edges are free of dirt',
    'surfaces are wiped with sanitiser',
    'handles and switches are clean',
    'lamps and covers are free of dust',
    'waste is taken out before the bin is full',
    'cleaning tools hang in their place',
    'the cleaning plan is up to date',
    'nothing smells',
  ],
  Repair: [
    'tiles and seals are whole',
    'doors close by themselves',
    'lamps work and have a cover',
    'nothing leaks',
    'cables and plugs are safe',
    'screws and panels are tight',
    'signs can be read',
    'faults are reported within a day',
    'spare parts are at hand',
    'the last service was less than a year ago',
  ],
  Storage: [
    'everything stands 15 cm off the floor',
    'what came first is used first',
    'labels name the product and its date',
    'nothing is stored in opened tins',
    'lids are on',
    'nothing that belongs to the team lies there',
    'scoops lie outside the food',
    'damaged packs are set apart',
    'stock matches the plan for the day',
    'allergens have their own place',
  ],
  Safety: [
    'ways out are free',
    'the floor isn’t slippery',
    'heavy things stand at the bottom',
    'gloves for heat and cold are there',
    'the fire extinguisher was checked',
    'the first-aid box is full',
    'sharp tools are put away',
    'chemicals are labelled and locked',
    'steps and ladders stand firmly',
    'the emergency numbers can be seen',
  ],
  Team: [
    'whoever works there knows the procedure',
    'whoever works there wears the uniform',
    'hair is covered',
    'no jewellery is worn',
    'hands are washed before work',
    'gloves are changed between tasks',
    'breaks are taken elsewhere',
    'new people work beside a trainer',
    'the position chart is followed',
    'the next shift is told what matters',
  ],
};

/**
 * One array serves all 600 questions, so an answer changed here changes everywhere. The share for
 * "Only in part" runs from 1 to 99, since 0 and 100 would mean that nothing or everything was
 * done.
 */
const everyFault: readonly Choice[] = [
  good('As it should be'),
  minor('Slightly below the standard, put right during the visit'),
  minor('Not done today'),
  minor('Done, but not written down'),
  minor('Only in part', { value: ['PERCENTAGE', '1…99'] }),
  grave('Not done for several days'),
  grave('Nobody knows who does it'),
  grave('A risk for guests or the team', {
    needsPhoto: true,
    details: [{ name: 'Guests' }, { name: 'The team' }],
  }),
  other,
  notApplicable,
];

/**
 * Crosses every area with every aspect and its checks. Storage counts as food safety in each area;
 * the walk-in cooler, the ovens and the dining room (places 2, 6 and 10) count so in all aspects.
 * That makes 120 + 120 = 240 food safety questions, of which the 120 on storage have a code. The
 * code joins the area's number, from 1, to a two-digit index from 0: "Walk-in cooler: lids are on"
 * has place 2 and index 4, so it gets FS-304, level 1 and the wiki page "storage". The padding
 * keeps the last two digits for the check.
 */
export const everyStandard: readonly Chapter[] = areas.map((area, place) => ({
  name: area,
  parts: Object.entries(aspects).map(([aspect, checks], kind) => ({
    name: aspect,
    questions: checks.map((check, index) => ({
      name: `${area}: ${check}`,
      summary: kind === 2 || place % 4 === 2 ? 'Food Safety' : 'Brand Standards',
      level: index === 0 ? 3 : index < 4 ? 2 : 1,
      code: kind === 2 ? `FS-${place + 1}${String(index).padStart(2, '0')}` : undefined,
      wiki: index === 4 ? wiki(aspect.toLowerCase()) : undefined,
      choices: everyFault,
    })),
  })),
}));
