/*
 * Makes up a restaurant's opportunities: one from each template for the current week, and two for
 * each of the 14 weeks before. `build` makes an untouched opportunity, and `finish` adds the
 * outcome and the observations to a past one. Ids follow from the restaurant, the week and the
 * position, and the random choices start from the id.
 */
import { staffOf } from '../people/staff.ts';
import { pick, randomFrom } from '../random.ts';
import type { Site } from '../restaurants/data.ts';
import { weekdaySchema } from '../restaurants/schemas.ts';
import { DAY, fromLocal, HOUR, nextDate, toLocalDate, toLocalText, weekdayOf } from '../time.ts';
import { type Template, templates } from './data.ts';
import type { Observation, Opportunity, Status } from './schemas.ts';

/** So many past weeks are known, with two opportunities each. */
const WEEKS = 14;
/**
 * Also the number of current opportunities that are already selected where a restaurant has
 * chosen.
 */
const FOCUS = 2;

/** The weekdays from Monday on. */
export const week = [...weekdaySchema.options.filter((day) => day !== 'SUNDAY'), 'SUNDAY' as const];

/** The moment at which the week of that moment is over in the restaurant. */
function endOfWeek(moment: number, zone: string) {
  const today = toLocalDate(moment, zone);
  // Counts days to the next Monday, with Sunday as 0: a Wednesday gives 7 - 2 = 5, a Sunday 1, and
  // a Monday the full 7. Going by dates and not by milliseconds keeps the result at local midnight
  // when the clocks change.
  return fromLocal(nextDate(today, 7 - ((weekdayOf(today) + 6) % 7)), '00:00', zone);
}

const rangeOf = ([from, to]: readonly [number, number]) => ({ from, to });

function build(site: Site, template: Template, id: number, end: number): Opportunity {
  // The ranges are taken out because the answer wants them as objects, grouped under `ranges`.
  // What remains of the metric is spread as it is.
  const { critical, warning, health, ...metric } = template.metric;
  const ranges = {
    critical: rangeOf(critical),
    warning: rangeOf(warning),
    health: rangeOf(health),
  };
  // Eight days before the end, which is normally the Sunday before the week began.
  const loadDate = toLocalText(end - 8 * DAY, site.zone);
  // Opportunity 110100 gets metric 1101000 and tasks 1101001 to 1101003. Each task but the first
  // depends on the one before it, by `orderNum`.
  return {
    id,
    storeId: site.id,
    end,
    title: template.title,
    category: template.category,
    status: 'NOT_STARTED',
    active: true,
    selected: false,
    metrics: [{ ...metric, id: id * 10, loadDate, ranges }],
    tasks: template.tasks.map(([taskType, description], index) => ({
      id: id * 10 + index + 1,
      opportunityId: id,
      description,
      taskType,
      completed: false,
      expiredDate: toLocalText(end, site.zone),
      orderNum: index + 1,
      ...(index > 0 && { dependent: index }),
      taskObservations: [],
    })),
  };
}

/** Somebody of the restaurant has looked after it, on some days of its week. */
function finish(opportunity: Opportunity, site: Site): Opportunity {
  const random = randomFrom(opportunity.id);
  const status: Status = pick(['COMPLETED', 'PARTIAL', 'MISSED'], random) ?? 'MISSED';
  // How many tasks are done, from the first on. Tasks beyond that are returned untouched, so a
  // missed opportunity has no observations.
  const done = { COMPLETED: 3, PARTIAL: 1, MISSED: 0 }[status] ?? 0;
  const { firstName = '', lastName = '' } = pick(staffOf(site), random) ?? {};
  const tasks = opportunity.tasks.map((task, taskIndex) => {
    if (taskIndex >= done) return task;
    // Each later task starts with a day less: seven days for the first, six for the second, five
    // for the third. A standard check then keeps only Monday's.
    const observations = week.slice(0, 7 - taskIndex).map((dayOfWeek, day): Observation => {
      // Day 0 is seven days before the end plus 11 hours, so Monday at 11:00, and day 6 is Sunday
      // at 11:00.
      const moment = opportunity.end - (7 - day) * DAY + 11 * HOUR;
      return {
        id: task.id * 100 + day,
        status: random() < 0.7 ? 'QUALIFIED' : 'NOT_QUALIFIED',
        comment: day === 1 ? 'Better than on Monday.' : '',
        completedAt: toLocalText(moment, site.zone),
        shiftInstance: { shiftType: 'DAY', dayOfWeek },
        userCompletedBy: { firstName, lastName },
      };
    });
    const taskObservations =
      task.taskType === 'OBSERVATION_CHECK' ? observations : observations.slice(0, 1);
    const completedAt = taskObservations.at(-1)?.completedAt;
    return { ...task, taskObservations, completed: true, completedAt };
  });
  return { ...opportunity, status, tasks, selected: true };
}

/** This week's opportunities, and those of the weeks before. */
export function seedOpportunities(site: Site, bornAt: number): Opportunity[] {
  if (site.isNew) return [];
  // Four ids a week, as many as there are templates. Restaurant 1101 uses 110100 to 110157, and as
  // the last two digits stay below 100, no id runs into the next restaurant's. More weeks or
  // templates must keep to that.
  const idOf = (weeksAgo: number, index: number) => site.id * 100 + weeksAgo * 4 + index;
  const end = endOfWeek(bornAt, site.zone);
  const current = templates.map((template, index) => ({
    ...build(site, template, idOf(0, index), end),
    // Only brand Q's restaurants have already chosen.
    selected: site.brand === 'QVR' && index < FOCUS,
  }));
  const past = Array.from({ length: WEEKS * FOCUS }, (_, index) => {
    const weeksAgo = Math.floor(index / FOCUS) + 1;
    // Moves on with both the position and the week: last week gets templates 1 and 2, the week
    // before 0 and 1, the one before that 3 and 0. The two of a week are neighbours and so never
    // the same.
    const template = templates[(index + weeksAgo) % templates.length];
    // On the week's last day, also when the clocks have changed since.
    const over = endOfWeek(end - weeksAgo * 7 * DAY - DAY / 2, site.zone);
    return template && finish(build(site, template, idOf(weeksAgo, index % FOCUS), over), site);
  });
  return [...current, ...past.filter((one) => one !== undefined)];
}
