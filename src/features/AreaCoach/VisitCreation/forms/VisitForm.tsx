/*
 * Draws the rows of a restaurant visit's form and reports each edit to its owner as a partial
 * change. The values come in as props; the only state here is which of the two short lists is
 * open. A press on the nature or the part of the day sets that state, VisitFormSheet opens the
 * matching list, and its choice goes back through `set`. The manager is chosen in a modal of its
 * own, opened by MOD. Planned and existing visits show the restaurant's number as plain text
 * instead of a way back to the search.
 */
import { useNavigation } from '@react-navigation/native';
import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { SelectItem } from '@/components/forms/SelectItem';
import { useSelected } from '@/components/hooks/useSelected';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { selectVisitTypeById } from '../../Visits/selectors';
import { EVisitFormSelectType } from '../visitForm/constants';
import { selectDayParts } from '../visitForm/selectors';
import type { TRestaurantParams } from '../visitForm/types';
import { MOD } from './MOD';
import { dayPartOf, getVisitSubTypeOptions, type TManagerOption, toNature } from './options';
import { ReadOnlyItem, StoreNo, TestVisitSwitch } from './rows';
import { VisitFormSheet } from './VisitFormSheet';

const TEXTS = 'mobile.coach.visit.creation.form';

/** The restaurant of a form, whether it was searched for or belongs to a visit. */
export type TVisitFormRestaurant = TRestaurantParams & {
  corvelNumberProp: string;
  storeIdProp: number;
  restaurantName?: string;
  restaurantConcept?: string;
};

export type TVisitFormValues = {
  testVisit: boolean;
  /** The nature of the visit. */
  type?: string;
  /**
   * Either a person or a reason why nobody is named, told apart by the option's value; null until
   * one is chosen.
   */
  mod: TManagerOption | null;
  dayPart?: string;
  copyNA: boolean;
};

type TProps = {
  values: TVisitFormValues;
  /**
   * Expects the owner to merge the changes into its values, as each row passes only the fields it
   * touches.
   */
  set: (changes: Partial<TVisitFormValues>) => void;
  visitTypeId: number;
  restaurant: TVisitFormRestaurant;
  isEdit: boolean;
  isPlanned: boolean;
};

/** What can be said of a visit to a restaurant. Who shows it keeps the values. */
export function VisitForm({ values, set, visitTypeId, restaurant, isEdit, isPlanned }: TProps) {
  const navigation = useNavigation();
  const visitType = useSelected(selectVisitTypeById, visitTypeId);
  const dayParts = useSelector(selectDayParts);
  // Must return to null when the sheet closes. Otherwise a second press on the same row would set
  // the same value, and nothing would open.
  const [sheet, setSheet] = useState<EVisitFormSelectType | null>(null);
  const { testVisit, type, dayPart } = values;
  // Reassessment is offered for third-party types only, and training for tests only. The test
  // switch keeps `type` in line with this: turning it on sets training, and turning it off clears
  // training but leaves another nature alone.
  const natures = getVisitSubTypeOptions(visitType, testVisit);
  const natureTitle = translate(`${TEXTS}.visitSubType`);
  // A nature that isn't on offer is shown as its raw value rather than left blank, and a missing
  // one as empty text.
  const natureText = natures.find(({ value }) => value === type)?.label ?? type ?? '';
  const dayPartKey = dayPartOf(dayPart)?.key;

  const renderNature = () => {
    // Checked before isPlanned, so a planned test shows the hint and not its nature. For a test
    // the nature follows from the switch and isn't open to choice.
    if (testVisit) {
      return (
        <ReadOnlyItem
          title={natureTitle}
          value={translate(`${TEXTS}.visitSubType.description`)}
          valueStyle={styles.hint}
        />
      );
    }
    if (isPlanned) return <ReadOnlyItem title={natureTitle} value={natureText} />;
    return (
      <SelectItem
        title={natureTitle}
        value={{ label: natureText }}
        onSelectPress={() => setSheet(EVisitFormSelectType.VISIT_TYPE)}
      />
    );
  };

  // The order of the keys is the order on the screen. A falsy row is left out together with the
  // separator above it: for a plan `concept` is false, so `nature` follows `name` with one line
  // between them. The first row must stay present, since only index 0 goes without a separator.
  const rows = {
    test: (
      <TestVisitSwitch
        value={testVisit}
        onChange={(isTest) => set({ testVisit: isTest, type: toNature(type, isTest) })}
        disabled={isPlanned}
      />
    ),
    number:
      isEdit || isPlanned ? (
        <ReadOnlyItem
          title={translate(`${TEXTS}.restaurant`)}
          value={restaurant.corvelNumberProp}
        />
      ) : (
        <StoreNo
          title={translate(`${TEXTS}.restaurant`)}
          corvelNumber={restaurant.corvelNumberProp}
          onPress={() => navigation.goBack()}
        />
      ),
    name: (
      <ReadOnlyItem
        title={translate(`${TEXTS}.restaurantName`)}
        value={restaurant.restaurantName}
      />
    ),
    concept: !isPlanned && (
      <ReadOnlyItem title={translate(`${TEXTS}.concept`)} value={restaurant.restaurantConcept} />
    ),
    nature: renderNature(),
    manager: (
      <MOD
        title={translate(`${TEXTS}.mod`)}
        value={values.mod}
        modSelectHandler={(mod) => set({ mod })}
        visitTypeId={visitTypeId}
        restaurant={restaurant}
      />
    ),
    dayPart: (
      <SelectItem
        title={translate(`${TEXTS}.daypart`)}
        value={{ label: dayPartKey ? translate(dayPartKey) : dayPart }}
        onSelectPress={() => setSheet(EVisitFormSelectType.DAYPART)}
      />
    ),
  };

  return (
    <>
      <ScrollView
        style={styles.rows}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[FORM_COLUMN, styles.content]}
      >
        {Object.entries(rows).map(
          ([name, row], index) =>
            row && (
              <Fragment key={name}>
                {index > 0 && <ListItemSeparator hasPaddingHorizontal={false} />}
                {row}
              </Fragment>
            ),
        )}
      </ScrollView>
      <VisitFormSheet
        activeSheetType={sheet}
        type={{ options: natures, value: type, onSelect: (nature) => set({ type: nature }) }}
        dayPart={{
          options: dayParts.map(({ value, key }) => ({ value, label: translate(key) })),
          value: dayPart,
          onSelect: (part) => set({ dayPart: part }),
        }}
        onClose={() => setSheet(null)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  rows: { flex: 1 },
  content: { paddingHorizontal: GRID_OFFSET_HORIZONTAL, paddingBottom: 16 },
  hint: { color: colors.gray500 },
});
