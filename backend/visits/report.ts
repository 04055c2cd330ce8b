/*
 * Turns a visit into the plain data of its report, without drawing anything. reportOf walks the
 * standards of the visit's form and asks findingsOf for each; a standard without findings is left
 * out. findingsOf joins the form's nodes to the visit's answers, comments and photos by id, and
 * wordsOf puts each comment into words. Nothing here changes the visit.
 */
import { countryNames } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import { toLocalText } from '../time.ts';
import type { World } from '../worlds.ts';
import { formOf } from './forms.ts';
import { ratingOf } from './held.ts';
import { organisationNamed } from './organisations.ts';
import type { Photo, Visit } from './records.ts';
import type { Comment, Picklist, Rating, Standard } from './schemas.ts';

/** A line with what was typed and photographed for it. */
export type Finding = { text: string; photos: readonly Photo[] };

export type Report = {
  title: string;
  facts: readonly string[];
  rating: Rating;
  deviations: readonly { title: string; findings: readonly Finding[] }[];
  feedback?: Finding;
};

const two = (number: number) => String(number).padStart(2, '0');

/**
 * Gives the filled-in parts in a fixed order, whatever order they were typed in. A belt time of
 * 95000 ms becomes 95 seconds and then "01:35 minutes"; parts of a second are dropped.
 */
function wordsOf(comment: Comment = {}): string[] {
  const { text, note, beltTime, temperatureByCelsius: celsius, humidity, ...rest } = comment;
  const seconds = Math.floor((beltTime ?? 0) / 1000);
  // Measurements are compared with undefined because 0 °C or a count of 0 is a real value and must
  // be printed.
  return [
    text,
    note,
    beltTime && `${two(Math.floor(seconds / 60))}:${two(seconds % 60)} minutes`,
    celsius !== undefined && `${celsius} °C`,
    humidity !== undefined && `${humidity} % humidity`,
    rest.number !== undefined && String(rest.number),
    rest.percentage !== undefined && `${rest.percentage} %`,
    rest.date,
  ].flatMap((words) => words || []);
}

const isDeviation = ({ scoring }: Picklist) => scoring === 'Y' || scoring === 'R';

/**
 * One deviating choice is enough to bring in all the choices of the standard, also those that
 * don't deviate. Without one the result is empty, even if the standard has a comment or photos.
 */
function findingsOf(visit: Visit, standard: Standard): Finding[] {
  const { picklists = [], subPicklists = [] } = visit.answers[standard.id] ?? {};
  // Name and words are joined by colons, as in "– Flies: 3". The standard itself is passed without
  // a name, as its name is already the title.
  const finding = ({ id }: { id: number }, name?: string): Finding => ({
    text: [...(name ? [name] : []), ...wordsOf(visit.comments[id]?.comment)].join(': '),
    photos: visit.photos[id] ?? [],
  });
  const chosen = standard.standards.filter(({ id }) => picklists.includes(id));
  if (!chosen.some(isDeviation)) return [];
  return [
    ...chosen.flatMap((answer) => [
      finding(answer, answer.name),
      ...answer.standards
        .filter(({ id }) => subPicklists.includes(id))
        .map((detail) => finding(detail, `– ${detail.name}`)),
    ]),
    finding(standard),
  ].filter(({ text, photos }) => text || photos.length > 0);
}

/**
 * Indexed by bizLevel, which the schema keeps between 0 and 3.
 */
const levelNames = ['', 'L1. ', 'L2. ', 'L3. '];

export function reportOf(world: World, visit: Visit): Report {
  const { storeId, countryIsoCode, visitor, recognition } = visit;
  const restaurant = storeId === undefined ? undefined : findRestaurant(world, storeId);
  const zone = restaurant?.zone ?? 'UTC';
  const place = restaurant
    ? `${restaurant.site.number} ${restaurant.site.name}, ${restaurant.site.city}`
    : [countryNames[countryIsoCode], organisationNamed(visit.aisOrganizationId)]
        .filter(Boolean)
        .join(', ');
  // An unfinished visit is dated by its creation. Without a restaurant there is no zone to go by,
  // so the time is in UTC.
  const finished = toLocalText(Date.parse(visit.finishedAt ?? visit.createdAt), zone);
  return {
    title: visit.visitTypeName,
    facts: [
      place,
      `${finished.slice(0, 10)}, ${finished.slice(11, 16)}`,
      `${visitor.firstName} ${visitor.lastName}`,
      ...(visit.testVisit ? ['Test: this visit isn’t counted'] : []),
    ],
    rating: ratingOf(visit),
    deviations: formOf(visit).standards.flatMap((standard) => {
      const findings = findingsOf(visit, standard);
      const title = `${levelNames[standard.bizLevel]}${standard.name}`;
      return findings.length > 0 ? [{ title, findings }] : [];
    }),
    feedback: recognition && {
      text: recognition.comment ?? '',
      photos: recognition.photo ? [recognition.photo] : [],
    },
  };
}
