/*
 * Builds the plans with which a world starts, dated relative to its bornAt. For each coach,
 * plansOfCoach lays out series of each kind, then plans tied to open and past visits, then single
 * ones in the days ahead. Its helper add derives the id, and by default the restaurant and type,
 * from how many plans there are already, so reordering the calls changes all of these.
 */
import { sites } from '../restaurants/data.ts';
import { fromLocal, nextDate, toLocalDate, toLocalText, weekdayOf } from '../time.ts';
import type { VisitHead } from '../visits/records.ts';
import { openVisits, pastVisits } from '../visits/seeds.ts';
import { typeNamed } from '../visits/types.ts';
import type { Plan, PlanDetails } from './held.ts';
import { endOfSeries } from './rules.ts';
import type { Rule } from './schemas.ts';

type Coach = {
  userName: string;
  firstId: number;
  restaurants: readonly [number, number, number];
  types: readonly [string, string, string];
  /** Begun today from what was planned for today. */
  openVisit: number;
};

/**
 * The first ids lie 300 apart, which leaves room for the counted plans and the instance at plus
 * 200. The highest such instance is 8801, below 8901, where nextPlanId begins.
 */
const coaches: readonly Coach[] = [
  {
    userName: 'rosa.delgado',
    firstId: 8001,
    restaurants: [1101, 1102, 1104],
    types: ['Safety', 'Classic Crust', 'OXA 3rd-P'],
    openVisit: 7001,
  },
  {
    userName: 'grace.lindqvist',
    firstId: 8301,
    restaurants: [3101, 3103, 4101],
    types: ['Safety', 'Equipment Profile', 'PLEK 3rd-P'],
    openVisit: 7011,
  },
  {
    userName: 'helen.ward',
    firstId: 8601,
    restaurants: [2101, 2102, 2101],
    types: ['Safety', 'Equipment Profile', 'Perfect Ops 3rd-P'],
    openVisit: 7021,
  },
];

/**
 * Both are in days: past visits older than RANGE get no plan, and coming ones lie on days 1, 5, 9
 * and so on up to 89.
 */
const RANGE = 90;
const STEP = 4;

/** Half a year of plans around this day: single visits every few days, and a series of each kind. */
function plansOfCoach(bornAt: number, coach: Coach): Plan[] {
  const { userName, firstId, restaurants, types, openVisit } = coach;
  const zone = sites.find(({ id }) => id === restaurants[0])?.zone ?? 'Europe/London';
  const today = toLocalDate(bornAt, zone);
  // Steps by calendar days and then takes local midnight, so a change of the clocks doesn't shift
  // the start.
  const on = (days: number) => toLocalText(fromLocal(nextDate(today, days), '00:00', zone), zone);
  const dayOfMonth = Number(today.slice(8));

  const plans: Plan[] = [];
  const add = (days: number, details: Partial<PlanDetails>, rule?: Omit<Rule, 'isCustom'>) => {
    // Read before the push: the fourth plan finds three others, so its turn is 0 and it gets the
    // first restaurant and type again.
    const turn = plans.length % 3;
    const visitTypeName = details.visitTypeName ?? types[turn] ?? 'Safety';
    const seriesStart = on(days);
    const plan: Plan = {
      id: firstId + plans.length,
      coach: userName,
      seriesStart,
      timeZone: zone,
      details: {
        storeId: restaurants[turn] ?? restaurants[0],
        visitTypeId: typeNamed(visitTypeName).id,
        visitTypeName,
        type: 'Announced',
        testVisit: false,
        modMissedReason: 'OTHER',
        ...details,
      },
      ...(rule && {
        rule: { isCustom: rule.interval > 1, ...rule },
        seriesEnd: endOfSeries(seriesStart),
      }),
      removed: [],
      instances: [],
    };
    plans.push(plan);
    return plan;
  };
  // This id is the visit's, not the plan's. In the details it marks the plan as started. The
  // type's id is left to add, which looks it up by name.
  const begun = ({ id, visitTypeName, storeId, daypart }: VisitHead) => ({
    id,
    visitTypeName,
    storeId,
    daypart,
  });

  // 84 days are twelve whole weeks, so the series starts on today's weekday, and the days 7 and 14
  // used below are days of it.
  const weekly = add(
    -84,
    {},
    {
      type: 'weekly',
      subType: 'relative',
      interval: 1,
      daysOfWeek: [weekdayOf(today)],
    },
  );
  weekly.removed.push(on(14));
  // Changed but not moved, hence the same moment twice. Its id stays clear of those that add
  // counts up.
  weekly.instances.push({
    id: firstId + 200,
    seriesStart: on(7),
    of: on(7),
    timeZone: zone,
    details: { ...weekly.details, type: 'Unannounced', modMissedReason: 'NO_MANAGER_ON_SHIFT' },
  });
  add(-70, {}, { type: 'weekly', subType: 'relative', interval: 2, daysOfWeek: [1, 4] });
  add(
    -80,
    {},
    {
      type: 'monthly',
      subType: 'relative',
      interval: 1,
      daysOfWeek: [5],
      repeatedIndex: 'first',
    },
  );
  // Months without a 31st have only the visit on the 15th.
  add(-75, {}, { type: 'monthly', subType: 'absolute', interval: 2, daysOfMonth: [15, 31] });
  // 60 is five times 12, so one of its visits falls on today.
  add(-60, {}, { type: 'daily', subType: 'absolute', interval: 12 });
  add(
    -30,
    {},
    {
      type: 'yearly',
      subType: 'absolute',
      interval: 1,
      daysOfMonth: [dayOfMonth],
      monthsOfYear: [1, 4, 7, 10],
    },
  );

  const open = openVisits(bornAt).find(({ id }) => id === openVisit);
  if (open) add(0, begun(open));
  // Planned when there still were such visits.
  add(0, { visitTypeName: 'QVR Self KDSP' });
  for (const visit of pastVisits(bornAt)) {
    const age = (bornAt - Date.parse(visit.createdAt)) / 86_400_000;
    // A plan needs a restaurant, so visits without one are passed over.
    if (visit.visitor.userName !== userName || !visit.storeId || age > RANGE) continue;
    add(-Math.round(age), begun(visit));
  }
  for (let days = 1; days < RANGE; days += STEP) add(days, {});
  return plans;
}

export const seedPlans = (bornAt: number) =>
  coaches.flatMap((coach) => plansOfCoach(bornAt, coach));
