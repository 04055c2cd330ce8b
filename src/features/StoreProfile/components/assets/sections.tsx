/*
 * Builds the sections of the assets form: sales channels, locations and dough. The sections keep
 * no state: they all take the same props, read flags from `values` and hand them down to
 * `AssetItem` and `AssetGroup`. A press goes out through the handler that `handleChange(option)`
 * returns, called with the new state. How one option affects others is up to the owner of
 * `values`; here a group only shows its kinds while it is on.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import type { TAssetFlag } from '../../assets';
import { EAssetOption } from '../../constants';
import type { TStoreAssets } from '../../types';
import { AssetContainer, AssetGroup, AssetItem } from './AssetItem';

export type TAssetsFormProps = {
  isReadOnly: boolean;
  values: TStoreAssets;
  /** Gives the handler of an option's control. */
  handleChange: (option: TAssetFlag) => (isActive: boolean) => void;
  testID?: string;
};

type TItemProps = TAssetsFormProps & { option: TAssetFlag; titleKey: TTextKey };

/**
 * Reads and changes the same flag. A control that shows one flag but reports another has to use
 * `AssetItem` directly, as dine-in does in `Channels`.
 */
function CheckItem({ option, titleKey, values, handleChange, isReadOnly }: TItemProps) {
  return (
    <AssetItem
      left="checkbox"
      title={translate(titleKey)}
      isActive={values[option]}
      onPress={handleChange(option)}
      isReadOnly={isReadOnly}
    />
  );
}

type TKindsProps = TAssetsFormProps & {
  /**
   * Pairs of a flag and the key of its title. The flag is also the React key, so it may occur only
   * once in a list.
   */
  kinds: readonly (readonly [TAssetFlag, TTextKey])[];
  /** What a kind is called for those who can't change it. */
  describe?: (kind: string) => string;
};

/** The kinds of something that a restaurant has: one of them is chosen. */
const Kinds = ({ kinds, describe, values, handleChange, isReadOnly }: TKindsProps) =>
  kinds.map(([option, key]) => (
    <AssetItem
      key={option}
      left="radio"
      title={translate(key)}
      readOnlyTitle={describe?.(translate(key))}
      isActive={values[option]}
      onPress={handleChange(option)}
      isReadOnly={isReadOnly}
    />
  ));

/**
 * Delivery is on when either kind of driver is, so after a press the box stays ticked only if the
 * owner sets one of the two flags. Read-only users don't get the group's own line, which is why
 * `describe` puts the title into each kind: "Delivery (Own drivers)", if those are the
 * translations.
 */
function Delivery(form: TAssetsFormProps) {
  const { values, handleChange, isReadOnly } = form;
  const title = translate('mobile.assets.channels.delivery');
  const kinds = [
    [EAssetOption.OWN_DRIVER, 'mobile.assets.channels.ownDrivers'],
    [EAssetOption.AGGREGATOR_DRIVER, 'mobile.assets.channels.aggregatorDrivers'],
  ] as const;
  return (
    <AssetGroup
      left="checkbox"
      title={title}
      isActive={Boolean(values.OWN_DRIVER || values.AGGREGATOR_DRIVER)}
      onPress={handleChange(EAssetOption.OWN_DRIVER_OR_AGGREGATOR_DRIVER)}
      isReadOnly={isReadOnly}
    >
      <Kinds {...form} kinds={kinds} describe={(kind) => `${title} (${kind})`} />
    </AssetGroup>
  );
}

/**
 * Unlike delivery, this group has a flag of its own, so it can be on with neither kind chosen yet.
 * Read-only users see nothing of it in that state, since only a chosen kind gives them a line.
 */
function EatInOrDineIn(form: TAssetsFormProps) {
  const { values, handleChange, isReadOnly } = form;
  const kinds = [
    [EAssetOption.EAT_IN, 'mobile.assets.channels.eatIn'],
    [EAssetOption.DINE_IN, 'mobile.assets.channels.dineIn'],
  ] as const;
  return (
    <AssetGroup
      left="checkbox"
      title={translate('mobile.assets.channels.eatInOrDineIn')}
      isActive={values.EAT_IN_OR_DINE_IN}
      onPress={handleChange(EAssetOption.EAT_IN_OR_DINE_IN)}
      isReadOnly={isReadOnly}
    >
      <Kinds {...form} kinds={kinds} />
    </AssetGroup>
  );
}

/** How the restaurant sells. Each form has its own way to eat there. */
export function Channels({
  eatIn,
  hasDriveThru = false,
  ...form
}: TAssetsFormProps & { eatIn: 'dineIn' | 'eatIn' | 'both'; hasDriveThru?: boolean }) {
  // `eatIn` picks exactly one of the three controls. The lone dine-in checkbox shows `DINE_IN` but
  // reports `TOGGLE_DINE_IN`: under `EatInOrDineIn` the option `DINE_IN` belongs to a radio
  // button, which only ever sends true, while a checkbox can also be turned off.
  return (
    <AssetContainer header={translate('mobile.assets.channels.title')} testID={form.testID}>
      {eatIn === 'both' && <EatInOrDineIn {...form} />}
      {eatIn === 'eatIn' && (
        <CheckItem {...form} option={EAssetOption.EAT_IN} titleKey="mobile.assets.channels.eatIn" />
      )}
      {eatIn === 'dineIn' && (
        <AssetItem
          left="checkbox"
          title={translate('mobile.assets.channels.dineIn')}
          isActive={form.values.DINE_IN}
          onPress={form.handleChange(EAssetOption.TOGGLE_DINE_IN)}
          isReadOnly={form.isReadOnly}
        />
      )}
      <Delivery {...form} />
      <CheckItem
        {...form}
        option={EAssetOption.CARRY_OUT}
        titleKey="mobile.assets.channels.carryOut"
      />
      {hasDriveThru && (
        <CheckItem
          {...form}
          option={EAssetOption.DRIVE_THRU}
          titleKey="mobile.assets.channels.driveThru"
        />
      )}
    </AssetContainer>
  );
}

/**
 * For read-only users of a restaurant without the flag the header stands alone, as the item
 * renders nothing.
 */
export function Locations(form: TAssetsFormProps) {
  return (
    <AssetContainer header={translate('mobile.assets.locations.title')}>
      <CheckItem
        {...form}
        option={EAssetOption.DROV_HAS_EXTERIOR_TO_MAINTAIN}
        titleKey="mobile.assets.locations.drovHasExteriorToMaintain"
      />
    </AssetContainer>
  );
}

/**
 * Both platforms have the same shape, so that `DoughKinds` can draw either. `as const` keeps each
 * option's exact type, which indexing `values` and calling `handleChange` need.
 */
const FIRST_PLATFORM = {
  fresh: EAssetOption.FRESH,
  frozen: EAssetOption.FROZEN,
  kinds: [
    [EAssetOption.COMMISSARY, 'mobile.assets.doughPlatform.commissary'],
    [EAssetOption.BACK_OF_HOUSE, 'mobile.assets.doughPlatform.backOfHouse'],
  ],
} as const;
/**
 * Shares its titles with the first platform; only the flags differ, so a choice here leaves the
 * first platform's controls alone.
 */
const SECOND_PLATFORM = {
  fresh: EAssetOption.SECOND_FRESH,
  frozen: EAssetOption.SECOND_FROZEN,
  kinds: [
    [EAssetOption.SECOND_COMMISSARY, 'mobile.assets.doughPlatform.commissary'],
    [EAssetOption.SECOND_BACK_OF_HOUSE, 'mobile.assets.doughPlatform.backOfHouse'],
  ],
} as const;

/**
 * Fresh and frozen are the two main choices, and fresh opens a further choice of kinds while it is
 * on. Read-only users get one line for both levels, such as "Fresh: Commissary"; fresh without a
 * chosen kind gives them no line.
 */
function DoughKinds({
  platform: { fresh, frozen, kinds },
  isDisabled,
  ...form
}: TAssetsFormProps & {
  platform: typeof FIRST_PLATFORM | typeof SECOND_PLATFORM;
  isDisabled?: boolean;
}) {
  const { values, handleChange, isReadOnly } = form;
  const freshTitle = translate('mobile.assets.doughPlatform.fresh');
  return (
    <>
      <AssetGroup
        left="radio"
        title={freshTitle}
        isActive={values[fresh]}
        onPress={handleChange(fresh)}
        isReadOnly={isReadOnly}
        isDisabled={isDisabled}
      >
        <Kinds {...form} kinds={kinds} describe={(kind) => `${freshTitle}: ${kind}`} />
      </AssetGroup>
      <AssetItem
        left="radio"
        title={translate('mobile.assets.doughPlatform.frozen')}
        isActive={values[frozen]}
        onPress={handleChange(frozen)}
        isReadOnly={isReadOnly}
        isDisabled={isDisabled}
      />
    </>
  );
}

export function DoughPlatforms(form: TAssetsFormProps) {
  // Editors see the second platform dimmed before they tick the box, so they know what it would
  // offer. Read-only users see it only when the restaurant has one.
  const hasSecond = Boolean(form.values.HAS_SECOND_DOUGH_PLATFORM);
  return (
    <>
      <AssetContainer header={translate('mobile.assets.doughPlatform.title')}>
        <DoughKinds {...form} platform={FIRST_PLATFORM} />
      </AssetContainer>
      <AssetContainer header={translate('mobile.assets.secondDoughPlatform')}>
        <CheckItem
          {...form}
          option={EAssetOption.HAS_SECOND_DOUGH_PLATFORM}
          titleKey="mobile.assets.hasSecondDoughPlatform"
        />
        {(hasSecond || !form.isReadOnly) && (
          <View style={[styles.second, !hasSecond && styles.dimmed]}>
            <DoughKinds {...form} platform={SECOND_PLATFORM} isDisabled={!hasSecond} />
          </View>
        )}
      </AssetContainer>
    </>
  );
}

/** These restaurants get frozen dough only. */
export function FrozenDough({ isReadOnly }: TAssetsFormProps) {
  // Nothing is read from `values`: the line is on and locked whatever the record says, so the
  // handler has nothing to do. Read-only users get it as text.
  return (
    <AssetContainer header={translate('mobile.assets.doughPlatform.title')}>
      <AssetItem
        left="checkbox"
        title={translate('mobile.assets.doughPlatform.frozen')}
        isActive
        isDisabled
        onPress={() => {}}
        isReadOnly={isReadOnly}
      />
    </AssetContainer>
  );
}

const styles = StyleSheet.create({
  second: { gap: 16 },
  dimmed: { opacity: 0.7 },
});
