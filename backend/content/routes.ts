/*
 * Serves flags, the upgrade notice, texts and brand features from the copy that each world has of
 * the starting content. The handlers only read; since they look into `content(world)` at each
 * call, a change that a test makes to the world shows in the next answer. `readBrandFeature` is
 * exported, so that other code can decide by the same rules as the route.
 */
import { z } from 'zod';
import { type Brand, brandSchema } from '../brands.ts';
import { type Backend, Refusal } from '../http.ts';
import { heldInWorld, type World } from '../worlds.ts';
import { brandFeatures, flags, texts, upgradeRequirement } from './data.ts';

/**
 * The clone keeps worlds apart. Without it they would share the objects of the data file, and
 * changing a flag in one world would change it in the others.
 */
export const content = heldInWorld(() =>
  structuredClone({ flags, brandFeatures, texts, upgradeRequirement }),
);

type BrandFeature = { feature: string; key: string; brand: Brand; country: string };

/**
 * Goes through the entries in order and takes the first where name, key, brand and country fit. An
 * entry without countries gives undefined at `countries?.`, which `?? true` turns into a fit,
 * while a false from `includes` stays false. DV with 'FRA' thus skips the entry for USA and gets
 * CELSIUS from the next.
 */
export const readBrandFeature = (
  world: World,
  { feature, key, brand, country }: BrandFeature,
): string | undefined =>
  content(world).brandFeatures.find(
    (one) =>
      one.name === feature &&
      one.key === key &&
      one.brands.includes(brand) &&
      (one.countries?.includes(country) ?? true),
  )?.value;

const textRun = z.object({ text: z.string() });
/**
 * The query is strict, so the brand has to be named here to be accepted. The lists of texts don't
 * depend on it.
 */
const ofBrand = z.strictObject({ brand: brandSchema.optional() });

/** What the app reads before anybody has signed in, and what belongs to no restaurant. */
export function contentRoutes(app: Backend) {
  app.get(
    '/v1/feature-flags/platforms/mobile',
    {
      config: { open: true },
      schema: {
        response: { 200: z.array(z.object({ feature: z.string(), enabled: z.boolean() })) },
      },
    },
    async ({ world }) =>
      Object.entries(content(world).flags).map(([feature, enabled]) => ({ feature, enabled })),
  );

  // The system is checked against the three known ones, but they all get the same requirement.
  app.get(
    '/v1/app-upgrade-requirements/platforms/mobile/operation-systems/:system',
    {
      config: { open: true },
      schema: {
        params: z.strictObject({ system: z.enum(['android', 'ios', 'web']) }),
        response: {
          200: z.object({
            minimalVersionNumber: z.string(),
            title: z.string(),
            description: z.array(
              z.object({
                type: z.string(),
                children: z.array(
                  z.union([textRun, z.object({ type: z.string(), children: z.array(textRun) })]),
                ),
              }),
            ),
          }),
        },
      },
    },
    async ({ world }) => content(world).upgradeRequirement,
  );

  app.get(
    '/i18n/locales',
    {
      config: { open: true },
      schema: {
        querystring: ofBrand,
        response: { 200: z.array(z.object({ locale: z.string(), version: z.number() })) },
      },
    },
    async ({ world }) =>
      Object.entries(content(world).texts).map(([locale, { version }]) => ({ locale, version })),
  );

  app.get(
    '/i18n/locales/:tag/mobile',
    {
      config: { open: true },
      schema: {
        params: z.strictObject({ tag: z.string() }),
        querystring: ofBrand,
        response: { 200: z.record(z.string(), z.string()) },
      },
    },
    async ({ world, params }) => {
      // The tag must be a key as it stands: 'fr' is found, 'fr-FR' gives the 404. For 'en' the
      // answer is an empty record and not a refusal, as its entry exists.
      const found = content(world).texts[params.tag];
      if (!found) throw new Refusal(404, `There are no texts for "${params.tag}".`);
      return found.texts;
    },
  );

  // The one route here that isn't marked open. A feature without a value, such as GenAIChatBot
  // with the key 'Value', is still answered with 200, because the response needs a text.
  app.get(
    '/v1/wiki/content/brandFeature/custom',
    {
      schema: {
        querystring: z.strictObject({
          platform: z.enum(['Audit', 'Drovbot']),
          feature: z.enum(['DefaultTemperatureType', 'IOTSync', 'DynamicRoutines', 'GenAIChatBot']),
          key: z.enum(['Enabled', 'Value']),
          brand: brandSchema,
          country: z.string().length(3),
        }),
        response: { 200: z.object({ value: z.string() }) },
      },
    },
    async ({ world, query }) => ({ value: readBrandFeature(world, query) ?? '' }),
  );
}
