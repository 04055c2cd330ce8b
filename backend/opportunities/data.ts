type Category = 'FASTEST' | 'EASIEST' | 'TASTIEST' | 'SAFEST';
type TaskType = 'STANDARD_CHECK' | 'OBSERVATION_CHECK';

export type Template = {
  title: string;
  category: Category;
  metric: {
    name: string;
    description?: string;
    unitOfMeasure: 'PERCENT' | 'NUMBER';
    /** Where a restaurant is that could do better. */
    value: number;
    critical: readonly [from: number, to: number];
    warning: readonly [from: number, to: number];
    health: readonly [from: number, to: number];
  };
  tasks: readonly (readonly [type: TaskType, description: string])[];
};

/** What restaurants could do better, and how. The tasks are done one after the other. */
export const templates: readonly Template[] = [
  {
    title: 'Get orders out of the oven and on the road within 12 minutes',
    category: 'FASTEST',
    metric: {
      name: 'Orders out within 12 minutes',
      description: 'The share of last week’s deliveries that left the restaurant in time.',
      unitOfMeasure: 'PERCENT',
      value: 61.4,
      critical: [0, 65],
      warning: [65, 80],
      health: [80, 100],
    },
    tasks: [
      ['OBSERVATION_CHECK', 'Watch the make line: is each order started within a minute?'],
      ['STANDARD_CHECK', 'Check that the rack by the door has room for the next orders.'],
      ['OBSERVATION_CHECK', 'Watch the dispatch: does a driver take two orders that lie together?'],
    ],
  },
  {
    title: 'Pack what was ordered, and all of it',
    category: 'EASIEST',
    metric: {
      name: 'Orders with something missing',
      description: 'Guests who called or wrote because a part of their order was missing.',
      unitOfMeasure: 'PERCENT',
      value: 4.3,
      critical: [4, 10],
      warning: [2, 4],
      health: [0, 2],
    },
    tasks: [
      ['OBSERVATION_CHECK', 'Watch the packing: is each item ticked off on the receipt?'],
      ['STANDARD_CHECK', 'Check that dips, drinks and desserts stand within reach.'],
      ['OBSERVATION_CHECK', 'Watch the counter: is the order read out to the guest?'],
    ],
  },
  {
    title: 'Serve it hot',
    category: 'TASTIEST',
    metric: {
      name: 'Guests who found their food hot',
      unitOfMeasure: 'PERCENT',
      value: 74,
      critical: [0, 70],
      warning: [70, 85],
      health: [85, 100],
    },
    tasks: [
      ['OBSERVATION_CHECK', 'Watch the cut table: is the food boxed as soon as it is cut?'],
      ['STANDARD_CHECK', 'Check that all heated bags work.'],
      ['OBSERVATION_CHECK', 'Watch the drivers: is each bag closed at once?'],
    ],
  },
  {
    title: 'Wash hands at each change of station',
    category: 'SAFEST',
    metric: {
      name: 'Findings in the last audit',
      description: 'How often the auditor saw somebody change stations without washing hands.',
      unitOfMeasure: 'NUMBER',
      value: 6.25,
      critical: [5, 6],
      warning: [2, 4],
      health: [0, 1],
    },
    tasks: [
      ['OBSERVATION_CHECK', 'Watch the team: does everybody wash their hands when they should?'],
      ['STANDARD_CHECK', 'Check that soap and towels are there at every basin.'],
      ['OBSERVATION_CHECK', 'Watch the raw-food station: are gloves changed after each batch?'],
    ],
  },
];
