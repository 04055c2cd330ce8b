/*
 * Turns visits as they are held into what clients receive: an entry for lists, or the whole visit
 * with its form filled in. Type, level, store and picture addresses are looked up or made at each
 * call, and the result is a new object, so the fields of the held visit stay as they are. A visit
 * either has a store or is placed by its country, and both answers choose between the two by what
 * storeOf returns.
 */
import type { z } from 'zod';
import type { Person } from '../people/data.ts';
import { photoUrl } from '../photos/routes.ts';
import { countryNames } from '../restaurants/data.ts';
import { findRestaurant } from '../restaurants/held.ts';
import type { World } from '../worlds.ts';
import { formOf } from './forms.ts';
import { isOver, isOwn, levelOf } from './held.ts';
import { iconUrl } from './icons.ts';
import { organisationNamed, toVisitedStore } from './organisations.ts';
import type { Photo, Visit, VisitHead } from './records.ts';
import type { photoSchema, visitEntrySchema, visitSchema } from './schemas.ts';
import { focusAreasOf, recognitionMetrics } from './smartVisit.ts';
import { wiki } from './standards/words.ts';
import { SMART_VISIT, typeNamed } from './types.ts';

const storeOf = (world: World, { storeId }: VisitHead) =>
  storeId === undefined ? undefined : toVisitedStore(findRestaurant(world, storeId).site);

/**
 * The fields are picked one by one, so whatever else the record holds stays out of the answer.
 */
export const toPhotoAnswer = (
  { id, fileName, photoLabel }: Photo,
  origin: string,
): z.output<typeof photoSchema> => ({
  id,
  fileName,
  photoLabel,
  presignedUrl: photoUrl(origin, id),
});

export function toEntry(
  world: World,
  visit: VisitHead,
  { reader, origin, rating }: { reader: Person; origin: string; rating?: string },
): z.output<typeof visitEntrySchema> {
  const { icon, colour } = typeNamed(visit.visitTypeName);
  const store = storeOf(world, visit);
  const { velmoraId, firstName, lastName } = visit.visitor;
  // The visit is spread first so that the fields below win. With a store, countryIsoCode is
  // blanked and the store's own code goes out as storeCountryCode instead.
  return {
    ...visit,
    name: visit.visitTypeName,
    visitLevel: levelOf(visit),
    miniIconUrl: iconUrl(origin, icon),
    backgroundColor: colour,
    storeCorvelNumber: store?.corvelNumber,
    storeName: store?.storeName,
    storeAddress: store?.storeAddress,
    storeCountryCode: store?.countryIsoCode,
    countryIsoCode: store ? undefined : visit.countryIsoCode,
    countryName: store ? undefined : (countryNames[visit.countryIsoCode] ?? visit.countryIsoCode),
    organizationName: organisationNamed(visit.aisOrganizationId),
    visitorName: `${firstName} ${lastName}`,
    visitorVelmoraId: velmoraId,
    removable: isOwn(visit, reader) && !isOver(visit),
    rating,
  };
}

/** The visit's form with all that was entered. */
function filledForm(visit: Visit, origin: string) {
  // Takes ids of standards, choices and details alike, as photos and comments are kept by number
  // for all three. Ids must therefore differ across the levels, or one comment would show in two
  // places.
  const filled = (id: number) => ({
    photos: (visit.photos[id] ?? []).map((photo) => toPhotoAnswer(photo, origin)),
    comment: visit.comments[id]?.comment,
  });
  return formOf(visit).categories.map((category) => ({
    ...category,
    standards: category.standards.map((subCategory) => ({
      ...subCategory,
      standards: subCategory.standards.map((standard) => {
        // A standard that wasn't answered has all its choices unselected. With picklists of [7],
        // choice 7 is true and 8 false; details are looked up in subPicklists of the same answer,
        // whether or not their choice is selected.
        const { picklists = [], subPicklists = [] } = visit.answers[standard.id] ?? {};
        return {
          ...standard,
          ...filled(standard.id),
          standards: standard.standards.map((choice) => ({
            ...choice,
            ...filled(choice.id),
            picklistAndSelected: picklists.includes(choice.id),
            standards: choice.standards.map((detail) => ({
              ...detail,
              ...filled(detail.id),
              picklistAndSelected: subPicklists.includes(detail.id),
            })),
          })),
        };
      }),
    })),
  }));
}

export function toVisitAnswer(
  world: World,
  visit: Visit,
  origin: string,
): z.output<typeof visitSchema> {
  const { id, matrix, auditRows, qualityRows } = typeNamed(visit.visitTypeName);
  const store = storeOf(world, visit);
  const { countryIsoCode, aisOrganizationId, focusAreas } = visit;
  const isSmart = visit.visitTypeName === SMART_VISIT;
  // Only one of store and location is set. Fields after the spread replace those of the visit, so
  // focus areas that a visit of another type holds aren't passed on.
  return {
    ...visit,
    visitTypeId: id,
    visitLevel: levelOf(visit),
    scoreMatrix: matrix,
    oxaScoreMatrix: auditRows && [...auditRows],
    qaScoreMatrix: qualityRows && [...qualityRows],
    store,
    location: store
      ? undefined
      : {
          countryIsoCode,
          countryName: countryNames[countryIsoCode],
          aisOrganizationId,
          organizationName: organisationNamed(aisOrganizationId),
        },
    focusAreas: isSmart ? focusAreasOf(focusAreas ?? []) : undefined,
    recognitionMetrics: isSmart ? recognitionMetrics : undefined,
    wikiLink: matrix === 'QA' ? wiki('product-visits') : undefined,
    standards: filledForm(visit, origin),
  };
}
