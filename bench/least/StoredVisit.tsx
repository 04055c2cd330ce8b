/*
 * Draws the first screen of a visit straight from a stored record, without the app's store or
 * navigation. It takes two presses: "Read" fetches and parses the record, "Open" draws it. A
 * benchmark can so time the drawing by itself, against the app, which has its data in memory by
 * then. The visit's lists of ids are resolved against the standards in the same record.
 */
import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import type { TAuditState, TAuditVisit, TStandard } from '@/features/AreaCoach/Audit/types';
import { keyValueStore } from '@/platform/keyValueStore';

/**
 * The two parts of the record that are used. The parsed text is taken to have this shape without a
 * check.
 */
type TStored = Pick<TAuditState, 'visits' | 'visitsStandards'>;

const Icon = ({ name }: { name: string }) => <SvgIcon name={name} width={24} height={24} />;

/**
 * The labels contain the standard's name, so one selector can find the same standard here and in
 * the app.
 */
const Row = ({ name }: { name?: string }) => (
  <View style={styles.standard}>
    <Pressable style={styles.line}>
      <Text>{name}</Text>
    </Pressable>
    <View style={styles.line}>
      <Pressable aria-label={`Add Photo: ${name}`}>
        <Icon name={AppIcons.Camera} />
      </Pressable>
      <Pressable aria-label={`Add General Comment: ${name}`}>
        <Icon name={AppIcons.Chat} />
      </Pressable>
    </View>
  </View>
);

/**
 * A standard can be undefined, as an id may have no entity in the record.
 */
function Visit({ visit, standards }: { visit: TAuditVisit; standards: (TStandard | undefined)[] }) {
  const categories = Object.values(visit.categories);
  // The heading and the subcategory line show the first category, while the tabs show all of them.
  // Without categories those texts lack a name, but nothing throws.
  const [first] = categories;
  return (
    <>
      <View style={styles.line}>
        <Icon name={AppIcons.Back} />
        <View style={styles.title}>
          <Text>{first?.name}</Text>
          <Text>{`${visit.info.visitTypeName} ${visit.info.store?.corvelNumber}`}</Text>
        </View>
        <Text>0%</Text>
        <Icon name={AppIcons.VerticalThreeDots} />
      </View>
      <View style={styles.line}>
        {categories.map(({ id, name }) => (
          <Pressable key={id} style={styles.tab}>
            <Text>0%</Text>
            <Text>{name}</Text>
          </Pressable>
        ))}
      </View>
      <View style={styles.line}>
        <Text>{`1/${first?.subCategories.length}`}</Text>
        <Text style={styles.title}>{first?.subCategories[0]?.name}</Text>
        <Icon name={AppIcons.Back} />
      </View>
      <FlashList
        data={standards}
        keyExtractor={(standard) => String(standard?.id)}
        renderItem={({ item }) => <Row name={item?.name} />}
      />
    </>
  );
}

/** The least that opening a stored visit needs: one record has been read, and its first screen is drawn. */
export function StoredVisit() {
  const [stored, setStored] = useState<TStored>();
  // Kept apart from `stored`, so that the end of reading doesn't open the visit by itself.
  const [isOpen, setIsOpen] = useState(false);
  const read = async () => {
    // A missing record becomes an empty object. The label then still changes to "Open", but with
    // no visit to show, a press leaves the button standing.
    const [text] = await keyValueStore.getItems(['visit']);
    setStored(JSON.parse(text ?? '{}'));
  };
  const [visit] = Object.values(stored?.visits ?? {});
  if (stored && visit && isOpen) {
    // Takes the visit's first list of standards, or an empty one if it has none.
    const [ids = []] = Object.values(visit.standards);
    return <Visit visit={visit} standards={ids.map((id) => stored.visitsStandards.entities[id])} />;
  }
  // The change from "Read" to "Open" is the sign that the record is in memory.
  const label = stored ? 'Open' : 'Read';
  return (
    <Pressable
      aria-label={label}
      style={styles.line}
      onPress={() => (stored ? setIsOpen(true) : void read())}
    >
      <Text>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  title: { flex: 1 },
  tab: { width: 64 },
  standard: { marginTop: 16, borderWidth: 1 },
});
