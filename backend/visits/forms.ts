/*
 * Gives a visit its form, built on first use and then kept for the life of the process, along with
 * an index of its items by id. A form depends only on the visit's id, type and focus areas, never
 * on what has been answered.
 */
import { Refusal } from '../http.ts';
import { buildForm } from './build.ts';
import type { VisitHead } from './records.ts';
import type { Category, Picklist, Standard, SubPicklist } from './schemas.ts';
import { questionsOf } from './smartVisit.ts';
import { typeNamed } from './types.ts';

/** An item that takes photos and comments, with those above it. */
export type Place = { standard: Standard; picklist?: Picklist; subPicklist?: SubPicklist };

export type Form = {
  categories: readonly Category[];
  standards: readonly Standard[];
  /**
   * Holds standards, answers and details. Categories and subcategories aren't in it, so their ids
   * take no answers, comments or photos.
   */
  places: ReadonlyMap<number, Place>;
};

/**
 * One entry for each item: a standard with two answers, one of which has three details, gives six.
 */
const placesOf = (standard: Standard): [number, Place][] => [
  [standard.id, { standard }],
  ...standard.standards.flatMap((picklist): [number, Place][] => [
    [picklist.id, { standard, picklist }],
    ...picklist.standards.map((subPicklist): [number, Place] => [
      subPicklist.id,
      { standard, picklist, subPicklist },
    ]),
  ]),
];

/** Forms are never written on, so all worlds share them. */
const printed = new Map<string, Form>();

export function formOf({ id, visitTypeName, focusAreas = [] }: VisitHead): Form {
  // The id belongs in the key because item ids begin with it; the focus areas because they change
  // when a draft gets its questions.
  const key = [id, visitTypeName, ...focusAreas].join();
  const known = printed.get(key);
  if (known) return known;
  // A type with a fixed form uses that; otherwise the questions come from the focus areas.
  const categories = buildForm(typeNamed(visitTypeName).form ?? questionsOf(focusAreas), id);
  const standards = categories.flatMap((category) =>
    category.standards.flatMap((subCategory) => subCategory.standards),
  );
  const form = { categories, standards, places: new Map(standards.flatMap(placesOf)) };
  printed.set(key, form);
  return form;
}

/**
 * Also serves as the check that an item belongs to the visit, for callers that don't need the
 * result.
 */
export function placeIn(visit: VisitHead, itemId: number): Place {
  const place = formOf(visit).places.get(itemId);
  if (!place) throw new Refusal(404, `Visit ${visit.id} has no standard or answer ${itemId}.`);
  return place;
}
