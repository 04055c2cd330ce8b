/*
 * Describes a person's profile in two layers: what is stored with the person, and the answer of
 * the profile route, which adds the restaurants. The stored layer also gives the TypeScript type,
 * so a field changed there changes the type and the answer together.
 */
import { z } from 'zod';
import { brandSchema } from '../brands.ts';
import { storeEntrySchema, vendorToolSchema } from '../restaurants/schemas.ts';

/**
 * A closed list: a role group that isn't named here fails validation, both in the plain list and
 * in the one by brand.
 */
const roleGroupSchema = z.enum([
  'Full Brand Access',
  'Full BU Access',
  'Compliance Coach',
  'Compliance Specialist',
  'Operations (Above Restaurant)',
  'Area Coach',
  'ARL',
  'ARL RSC',
  'RST',
]);

/** What a profile says of the person alone, restaurants aside. */
const personProfileSchema = z.object({
  id: z.int(),
  velmoraId: z.string(),
  firstName: z.string(),
  middleName: z.string().optional(),
  lastName: z.string(),
  email: z.string(),
  userPrimaryBrand: brandSchema,
  vendorTools: z.array(vendorToolSchema),
  operationalRole: z.string(),
  visitsAccess: z.boolean(),
  countryVisitAccess: z.boolean(),
  shiftManagerAccess: z.boolean(),
  visitAccessBrands: z.array(brandSchema),
  countryVisitAccessBrands: z.array(brandSchema),
  teamMemberAppAccessBrands: z.array(brandSchema).optional(),
  userRoleGroups: z.array(roleGroupSchema),
  userBrandRoleGroups: z.partialRecord(brandSchema, z.array(roleGroupSchema)),
  userTypeGroup: z.enum(['Corporate', 'Contractor', 'Franchisee']),
  userCountryIsoCode: z.string(),
  actionPlanBrandPermissions: z.partialRecord(brandSchema, z.array(z.string())),
});
export type PersonProfile = z.output<typeof personProfileSchema>;

/**
 * Both lists are optional because the route leaves them out when asked to exclude the stores.
 */
export const profileSchema = personProfileSchema.extend({
  stores: z.array(storeEntrySchema).optional(),
  franchiseeStores: z.array(storeEntrySchema).optional(),
});
