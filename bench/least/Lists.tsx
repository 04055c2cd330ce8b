/*
 * Shows one of four lists, chosen by the path of the address, as a measure for the lists of the
 * app. Two of them share the state of a row and differ in what they draw, one swaps all its rows
 * at a press, and one opens a stored visit. Their labels carry the state, so that a benchmark can
 * tell from the page when a press has taken effect.
 */
import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { StoredVisit } from './StoredVisit';

/**
 * Made once, so the lists get the same array at each render and don't see new data.
 */
const numbers = Array.from({ length: 1000 }, (_, index) => index);

/** A row that can be turned on and off, and what to call it. */
function useRow(number: number) {
  // The state lives in the row, so a press renders that row and not the list around it.
  const [isOn, setIsOn] = useState(false);
  const label = `Row ${number} is ${isOn ? 'on' : 'off'}`;
  return { isOn, label, toggle: () => setIsOn(!isOn) };
}

/** The least that a press in a list needs. */
function BareRow({ number }: { number: number }) {
  const { label, toggle } = useRow(number);
  return (
    <Pressable aria-label={label} style={styles.row} onPress={toggle}>
      <Text>{label}</Text>
    </Pressable>
  );
}

/** The same of the app's own components. */
function KitRow({ number }: { number: number }) {
  const { isOn, label, toggle } = useRow(number);
  return (
    <View role="listitem" style={[styles.row, styles.line]}>
      <SvgIcon name={isOn ? AppIcons.CheckMarkYes : AppIcons.Camera} width={24} height={24} />
      <BaseText style={styles.text}>{`Row ${number}`}</BaseText>
      <View style={styles.button}>
        <PrimaryButton
          isSmall
          text={isOn ? 'On' : 'Off'}
          accessibilityLabel={label}
          onPress={toggle}
        />
      </View>
    </View>
  );
}

/**
 * Called once for each kind of row, outside of any render. A component made during a render would
 * be a new type each time, and its rows would lose their state.
 */
const listOf = (Row: typeof BareRow) =>
  function List() {
    return (
      <FlashList
        data={numbers}
        keyExtractor={String}
        renderItem={({ item }) => <Row number={item} />}
      />
    );
  };

/** The least that showing other rows needs: they are at hand, and nothing is looked for. */
function ReadyList() {
  // Switches between 0 and 1000: 1000 - 0 is 1000, and 1000 - 1000 is 0 again. Row 6 thus becomes
  // row 1006 and back. `data` stays the same array, so `extraData` has to tell the list of the
  // change, and the keys change along with it.
  const [first, setFirst] = useState(0);
  return (
    <>
      <Pressable aria-label="Other rows" style={styles.row} onPress={() => setFirst(1000 - first)}>
        <Text>Other rows</Text>
      </Pressable>
      <FlashList
        data={numbers}
        extraData={first}
        keyExtractor={(number) => String(first + number)}
        renderItem={({ item }) => (
          <Pressable aria-label={`Row ${first + item}`} style={styles.row}>
            <Text>{first + item}</Text>
            <Text>{`Restaurant ${first + item}`}</Text>
            <Text>{`${first + item} High Street`}</Text>
          </Pressable>
        )}
      />
    </>
  );
}

const lists = {
  '/bare': listOf(BareRow),
  '/kit': listOf(KitRow),
  '/ready': ReadyList,
  '/visit': StoredVisit,
};

/** Lists to hold the app's against. The address says which. */
export function Lists() {
  // The whole path has to match. With any other address nothing is found, and the page stays
  // empty.
  const List = Object.entries(lists).find(([path]) => path === window.location.pathname)?.[1];
  return <View style={styles.page}>{List && <List />}</View>;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { padding: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
  button: { width: 96 },
});
