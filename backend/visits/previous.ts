import type { Person } from '../people/data.ts';
import type { World } from '../worlds.ts';
import { formOf } from './forms.ts';
import { recordOf, seenBy } from './held.ts';
import type { Stamp, Visit, VisitHead } from './records.ts';

type Kind = Pick<VisitHead, 'visitTypeName' | 'storeId' | 'countryIsoCode' | 'aisOrganizationId'>;

/** The last completed visit of the same type at the same place. */
export function previousOf(world: World, person: Person, kind: Kind): Visit | undefined {
  const head = seenBy(world, person).find(
    (visit) =>
      visit.status === 'COMPLETED' &&
      visit.visitTypeName === kind.visitTypeName &&
      visit.storeId === kind.storeId &&
      visit.countryIsoCode === kind.countryIsoCode &&
      visit.aisOrganizationId === kind.aisOrganizationId,
  );
  return head && recordOf(world, head.id);
}

/** What didn't apply then doesn't apply now. Both visits have the same form, each with ids of its own. */
export function copyNotApplicable(before: Visit, visit: VisitHead, stamp: Stamp): Visit['answers'] {
  const standards = formOf(before).standards;
  return Object.fromEntries(
    formOf(visit).standards.flatMap(({ id, standards: choices }, index) => {
      const known = standards[index];
      const place = known?.standards.findIndex(({ scoring }) => scoring === 'NA') ?? -1;
      const wasChosen = before.answers[known?.id ?? 0]?.picklists.includes(
        known?.standards[place]?.id ?? 0,
      );
      const choice = choices[place];
      return wasChosen && choice
        ? [[id, { picklists: [choice.id], subPicklists: [], ...stamp }]]
        : [];
    }),
  );
}
