/*
 * Lays out the icon drawings in sheets, then shows selected icons in tab bars, in their brand
 * versions and with single SvgIcon options. The sheets take their names from the catalogue
 * objects, so a drawing added there appears without an edit here. The other groups use
 * hand-written lists of keys into AppIcons.
 */
import { StyleSheet, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { GROUP_NAMES, GROUPS } from '@/components/icons/drawings/catalogue';
import { everyday } from '@/components/icons/drawings/everyday';
import type { TMappedIcon } from '@/components/icons/names';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { Group, Specimen, type TArea } from '../specimen';

/** Drawn for a coloured ground. */
const LIGHT = new Set([
  'checkBold',
  'bluetooth',
  'trashbin',
  'microphone',
  'labelPrinter',
  'mft',
  'routineFoodSafety',
  'bot',
  'drovBotText',
  'logoDVDTWhiteLong',
  'qvrConnect',
  'fyrHubLogo',
  'fyrHubBottomLogo',
  'velmoraLogo',
  'loginLogo',
  'rocket',
]);

/**
 * The const assertion keeps each entry a literal, so it can index AppIcons below and a misspelt
 * key fails to compile.
 */
const BRAND_ICONS = [
  'Logo',
  'BottomLogo',
  'BorderedLogo',
  'ClearBorderedLogo',
  'LogoSuccess',
  'DefaultAvatar',
  'Profile',
  'BrandStandard',
  'CategoryFastest',
  'CategoryEasiest',
  'CategoryTastiest',
  'CategorySafest',
] as const;

/**
 * Each inner list is one bar of icon and size pairs. The name of a bar's first icon doubles as its
 * React key, so no two bars may begin with the same icon.
 */
const TAB_BARS: readonly (readonly [icon: TMappedIcon, size: number])[][] = [
  [
    ['OpportunitiesActive', 46],
    ['ChecklistsInactive', 46],
    ['FeedInactive', 24],
    ['MenuRestaurantInactive', 48],
    ['ThreeDotsInactive', 24],
  ],
  [
    ['ARLDashboardInactive', 27],
    ['FeedActive', 24],
    ['VisitsInactive', 46],
    ['CalendarInactive', 27],
    ['ThreeDotsInactive', 24],
  ],
  [
    ['OpportunitiesInactive', 46],
    ['ChecklistsActive', 46],
    ['MenuRestaurantActive', 48],
    ['Visits', 46],
    ['ARLDashboardActive', 27],
    ['Calendar', 27],
  ],
];

/**
 * Draws one labelled cell per name. A cell is never narrower than 80, so labels have room under
 * small icons: size 32 gives 64 + 16 = 80, and size 120 gives 136. The added 16 covers the padding
 * of 8 on both sides of the drawing. A zero-width space goes before each capital or underscore, so
 * a long name like routineFoodSafety can wrap between its words.
 */
function Sheet({ names, size }: { names: readonly string[]; size: number }) {
  return names.map((name) => (
    <View key={name} style={[styles.cell, { width: Math.max(size, 64) + 16 }]}>
      <View style={[styles.ground, LIGHT.has(name) && styles.dark]}>
        <SvgIcon name={name} width={size} height={size} />
      </View>
      <BaseText style={[fonts.REGULAR_10_12, styles.label]}>
        {name.replace(/[A-Z_]/g, '\u200B$&')}
      </BaseText>
    </View>
  ));
}

export const iconsArea: TArea = {
  name: 'Icons',
  // Symbols are drawn at 32 like the everyday icons, and the other catalogue groups at 120. Among
  // the brand icons, only the two plain logos get the dark ground.
  Content: () => (
    <>
      <Group title="Everyday">
        <Sheet names={Object.keys(everyday)} size={32} />
      </Group>
      {GROUP_NAMES.map((group) => (
        <Group key={group} title={group}>
          <Sheet names={GROUPS[group]} size={group === 'symbols' ? 32 : 120} />
        </Group>
      ))}
      <Group title="In the tab bars, at the sizes that those ask for">
        {TAB_BARS.map((icons) => (
          <Specimen key={icons[0]?.[0]} wide label="">
            <View style={styles.tabBar}>
              {icons.map(([icon, size]) => (
                <SvgIcon key={icon} name={AppIcons[icon]} width={size} height={size} />
              ))}
            </View>
          </Specimen>
        ))}
      </Group>
      <Group title="What the brand changes">
        {BRAND_ICONS.map((icon) => (
          <Specimen key={icon} label={icon} dark={icon === 'Logo' || icon === 'BottomLogo'}>
            <SvgIcon name={AppIcons[icon]} width={96} height={64} />
          </Specimen>
        ))}
      </Group>
      <Group title="SvgIcon">
        <Specimen label="no size">
          <SvgIcon name={AppIcons.Camera} />
        </Specimen>
        <Specimen label="a colour">
          <SvgIcon name={AppIcons.Camera} color={colors.blue500} />
        </Specimen>
        <Specimen label="from right to left">
          <SvgIcon name={AppIcons.Back} isRTL />
        </Specimen>
      </Group>
    </>
  ),
};

/**
 * The dark style must follow ground in the cell's style array, since the later background colour
 * wins. The names in LIGHT get it; for the rest the condition yields false, which React Native
 * ignores.
 */
const styles = StyleSheet.create({
  tabBar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    height: 56,
  },
  cell: { alignItems: 'center', gap: 4 },
  ground: { padding: 8, borderRadius: 8, backgroundColor: colors.white },
  dark: { backgroundColor: colors.primary500 },
  label: { textAlign: 'center', color: colors.gray500 },
});
