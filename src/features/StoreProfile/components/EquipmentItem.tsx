/*
 * Draws one row of the equipment list: a checkbox or plain name, a counter, and a panel of sensors
 * that unfolds below. The row itself holds only whether that panel is open; the record belongs to
 * the owner of the list. Each edit goes up through `onChange` as a function from the latest record
 * to the new one. Pressing a unit opens a bottom sheet of sensors, and the choice made there takes
 * the same way up before the sheet closes.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { CheckBox } from '@/components/choices/CheckBox';
import { CounterPanel } from '@/components/forms/CounterPanel';
import { SelectItem } from '@/components/forms/SelectItem';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_HIT_SLOP, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { assignSensor, countEquipment, getSensorName, tickEquipment, unitsOf } from '../equipment';
import type { TStoreEquipment } from '../types';
import { EquipmentItemSensors } from './EquipmentItemSensors';

const BOX_SIZE = 20;
const ARROW_SIZE = 16;

type TProps = {
  /** The record's place in the list. */
  index: string;
  equipment: TStoreEquipment;
  /**
   * Takes an update instead of a finished record: two quick steps on the counter both count,
   * provided that the owner runs the second over the result of the first.
   */
  onChange: (index: string, update: (equipment: TStoreEquipment) => TStoreEquipment) => void;
  isReadOnly: boolean;
  /** Whether units get sensors in this restaurant at all. */
  isEnableSensors: boolean;
  storeId: number;
  /** The ids of the sensors that some unit has already, as one text: rows compare it by value. */
  takenSensorIds: string;
};

const getSensorTitle = (unit: number) =>
  translate('mobile.common.equipment.sensor.label', { number: unit });

/**
 * With `memo` a row renders again only when a prop, the sheet's context or its own state changes.
 * The owner has to pass the same `onChange` function and, for untouched rows, the same `equipment`
 * object, or the whole list renders on each edit.
 */
export const EquipmentItem = memo(function EquipmentItem({
  index,
  equipment,
  onChange,
  isReadOnly,
  isEnableSensors,
  storeId,
  takenSensorIds,
}: TProps) {
  const { handleOpen, handleClose, setBottomSheetOptions } = useBottomSheet();
  const [isOpen, setIsOpen] = useState(false);
  const { item, enabledIot, storeIotDevices } = equipment;
  const quantity = unitsOf(equipment);
  const name = equipment.name || item;
  // Zero units means the box is off, and the counter is not drawn. The counter never asks for less
  // than 1: at quantity 1 a step of -1 gives `Math.max(1, 0)`, so taking equipment away is left to
  // the checkbox.
  const hasUnits = quantity !== 0;
  // The arrow stays visible but dimmed and disabled while `enabledIot` is off, and the panel is
  // hidden then. `isOpen` isn't reset, so an open panel comes back once `enabledIot` is on again.
  const hasArrow = isEnableSensors && hasUnits;
  // Units count from 1, to match `order` in `storeIotDevices`: a quantity of 3 gives 1, 2, 3.
  const units = Array.from({ length: quantity }, (_, place) => place + 1);

  // The sheet's body is an element made at the press, so the selected and taken ids in it are
  // those of that moment.
  const openSensors = (unit: number) => {
    setBottomSheetOptions({
      title: getSensorTitle(unit),
      body: (
        <EquipmentItemSensors
          storeId={storeId}
          takenSensorIds={takenSensorIds}
          selectedId={storeIotDevices?.find(({ order }) => order === unit)?.deviceId}
          onSelect={(device) => {
            // `order` comes after the spread so that this unit's number wins over one that the
            // device may carry already.
            onChange(index, (latest) => assignSensor(latest, { ...device, order: unit }));
            handleClose();
          }}
        />
      ),
    });
    handleOpen();
  };

  return (
    <View style={styles.item}>
      <View style={styles.header}>
        {isReadOnly ? (
          <BaseText style={styles.name}>{name}</BaseText>
        ) : (
          <CheckBox
            isSquare
            width={BOX_SIZE}
            height={BOX_SIZE}
            value={name}
            isActive={hasUnits}
            onPress={(isOn) => onChange(index, (latest) => tickEquipment(latest, isOn))}
            style={styles.name}
          />
        )}
        {hasUnits && (
          <CounterPanel
            value={quantity}
            label={name}
            disabled={isReadOnly}
            onStep={(step) =>
              onChange(index, (latest) =>
                countEquipment(latest, Math.max(1, unitsOf(latest) + step)),
              )
            }
          />
        )}
        {hasArrow && (
          <PressableOpacity
            accessibilityLabel={`${translate('mobile.assets.sensor.title')}: ${name}`}
            aria-expanded={isOpen}
            disabled={!enabledIot}
            hitSlop={DEFAULT_HIT_SLOP}
            onPress={() => setIsOpen(!isOpen)}
            style={[styles.arrow, isOpen && styles.openArrow, !enabledIot && styles.dimmed]}
          >
            <SvgIcon name={AppIcons.ArrowDown} width={ARROW_SIZE} height={ARROW_SIZE} />
          </PressableOpacity>
        )}
      </View>
      {hasArrow && enabledIot && isOpen && (
        <View style={styles.sensors}>
          {units.map((unit) => (
            <SelectItem
              key={unit}
              title={getSensorTitle(unit)}
              value={{ label: getSensorName(storeIotDevices?.find(({ order }) => order === unit)) }}
              onSelectPress={() => openSensors(unit)}
            />
          ))}
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  item: {
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray150,
  },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56 },
  name: { ...fonts.REGULAR_14_24, flex: 1 },
  arrow: { padding: 4 },
  openArrow: { transform: [{ rotate: '180deg' }] },
  dimmed: { opacity: 0.5 },
  sensors: { paddingStart: 36, paddingBottom: 12 },
});
