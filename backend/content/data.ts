/*
 * Holds the starting content of a world: server flags, features by brand, the upgrade notice and
 * the texts by locale. These are plain constants that are cloned for each world, so a change to a
 * world doesn't reach them. In `brandFeatures` the order matters, since the narrower entry for a
 * country has to stand before the general one of the same feature.
 */
import type { Brand } from '../brands.ts';

/** Server flags. The app also knows each under the same name with "dev_" in front. */
export const flags: Record<string, boolean> = {
  TeamMemberAppVendorTool: true,
  AppForceUpdate: false,
  QvrSalesForecast: true,
};

/**
 * One rule for a feature. A feature has as many entries as it has different values.
 */
type Feature = {
  name: string;
  key: string;
  brands: readonly Brand[];
  /**
   * Absent means whatever country. For the temperature, QVR in USA meets the first entry and gets
   * FAHRENHEIT; in another country it falls through to the second and gets CELSIUS. TRK stands
   * only in the first, so outside USA it has no value.
   */
  countries?: readonly string[];
  /**
   * Always a text, also for what is on or off: 'TRUE' and 'FALSE', not booleans.
   */
  value: string;
};

/** The first entry that fits decides; without one a feature has no value. */
export const brandFeatures: readonly Feature[] = [
  {
    name: 'DefaultTemperatureType',
    key: 'Value',
    brands: ['DV', 'DV-US', 'QVR', 'FRC', 'TRK'],
    countries: ['USA'],
    value: 'FAHRENHEIT',
  },
  { name: 'DefaultTemperatureType', key: 'Value', brands: ['DV', 'QVR', 'FRC'], value: 'CELSIUS' },
  { name: 'IOTSync', key: 'Enabled', brands: ['DV', 'DV-US'], value: 'TRUE' },
  { name: 'IOTSync', key: 'Enabled', brands: ['QVR', 'FRC', 'TRK'], value: 'FALSE' },
  { name: 'DynamicRoutines', key: 'Enabled', brands: ['DV-US', 'FRC', 'TRK'], value: 'TRUE' },
  { name: 'DynamicRoutines', key: 'Enabled', brands: ['DV', 'QVR'], value: 'FALSE' },
  { name: 'GenAIChatBot', key: 'Enabled', brands: ['DV', 'QVR'], value: 'TRUE' },
  { name: 'GenAIChatBot', key: 'Enabled', brands: ['DV-US', 'FRC', 'TRK'], value: 'FALSE' },
];

/**
 * The description is a small tree: a paragraph holds runs of text, and a list holds items that
 * hold them. The response schema of the route allows just these two depths.
 */
export const upgradeRequirement = {
  minimalVersionNumber: '1.0.0',
  title: 'What is new',
  description: [
    { type: 'paragraph', children: [{ text: 'This version makes the start of a shift quicker.' }] },
    {
      type: 'ul',
      children: [
        { type: 'li', children: [{ text: 'Routines open faster' }] },
        { type: 'li', children: [{ text: 'Readings are kept when the connection drops' }] },
      ],
    },
  ],
};

/** Texts by locale. English is in the app; the others have what a tester meets first. */
export const texts: Record<string, { version: number; texts: Record<string, string> }> = {
  en: { version: 1, texts: {} },
  fr: {
    version: 1,
    texts: {
      'mobile.login.button': 'Se connecter',
      'mobile.storeSelection.greeting': 'Bonjour',
      'mobile.storeSelection.chooseRestaurantTodayShift':
        'Choisissez votre restaurant pour le service du jour',
      'mobile.storeSelection.searchPlaceholder': 'Rechercher par nom ou numéro',
      'mobile.shifts.day': 'Service de jour',
      'mobile.shifts.evening': 'Service du soir',
      'mobile.shifts.overnight': 'Service de nuit',
      'mobile.common.gotIt': 'Compris',
      'mobile.common.cancel': 'Annuler',
    },
  },
};
