/*
 * Shows bottom sheets already open, each in a small screen of its own. `Open` owns the ref, passes
 * it to the sheet through `render` and presents the sheet once mounted; the specimens differ in
 * what they render with that ref. A `SheetHost` per box keeps the sheets apart, so that several
 * can be open on the same page.
 */
import { type ReactNode, type Ref, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheet } from '@/components/bottomSheet/BottomSheet';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { BottomSheetListInner } from '@/components/bottomSheet/BottomSheetListInner';
import { SheetBody } from '@/components/bottomSheet/SheetBody';
import { SheetHost } from '@/components/bottomSheet/SheetHost';
import type { TSheet } from '@/components/bottomSheet/useSheet';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { SelectPhotoSheet } from '@/components/photos/SelectPhotoSheet';
import { SheetTextInput } from '@/platform/SheetTextInput';
import { colors } from '@/theme/colors';
import { Group, Specimen, type TArea } from '../specimen';

const nothing = () => {};
/**
 * The names serve as rows, as React keys and as the data that the search runs over, so they have
 * to be distinct.
 */
const RESTAURANTS = ['Abbey Road', 'Baker Street', 'Camden Lock', 'Denmark Hill', 'Elephant Walk'];

/** A sheet that is open, over a screen of its own. */
function Open({ render }: { render: (ref: Ref<TSheet>) => ReactNode }) {
  // Filled by the sheet that `render` returns. A `render` that doesn't attach the ref leaves it
  // null, and then nothing is presented.
  const ref = useRef<TSheet>(null);
  // Has to be an effect: refs are attached when React commits, so during render `current` is still
  // null. The empty dependency list presents the sheet once per mount; one that has been closed
  // stays closed until the area is mounted again.
  useEffect(() => ref.current?.present(), []);
  return (
    <View style={styles.screen}>
      <SheetHost>{render(ref)}</SheetHost>
    </View>
  );
}

export const sheetsArea: TArea = {
  name: 'Sheets',
  // The fixed-height SheetBody specimen turns off the sheet's own scrolling and passes its buttons
  // apart from the rows, so that they stay in sight while the rows move. In the search,
  // `filterFunction` lowers the case of the item alone and therefore counts on `text` arriving in
  // lower case: "lo" keeps just "Camden Lock". The empty list is given neither `data` nor
  // `renderListItem`.
  Content: () => (
    <Group title="Bottom sheets">
      <Specimen wide label="BottomSheet, as high as its content">
        <Open
          render={(ref) => (
            <BottomSheet ref={ref} headerTitle="More">
              <BottomSheetItemComponent
                title="Info"
                iconName={AppIcons.InfoIcon}
                onPress={nothing}
              />
              <BottomSheetItemComponent title="Snooze" iconName={AppIcons.Snooze} selected />
              <BottomSheetItemComponent title="Search" iconName={AppIcons.Search} disabled />
            </BottomSheet>
          )}
        />
      </Specimen>
      <Specimen wide label="BottomSheet, whose field has the focus">
        <Open
          render={(ref) => (
            <BottomSheet ref={ref} headerTitle="Comment">
              <MultilineTextInput
                autoFocus
                TextInputComponent={SheetTextInput}
                placeholder="What happened?"
                minHeight={120}
                containerStyle={styles.body}
              />
            </BottomSheet>
          )}
        />
      </Specimen>
      <Specimen wide label="SheetBody: of a fixed height, with buttons that stay in sight">
        <Open
          render={(ref) => (
            <BottomSheet
              ref={ref}
              headerTitle="Long"
              forceSnapPoints
              scrolls={false}
              snapPoints={['60%', '100%']}
            >
              <SheetBody
                buttons={<PrimaryButton text="Save" style={styles.button} onPress={nothing} />}
              >
                {RESTAURANTS.map((name) => (
                  <BottomSheetItemComponent key={name} title={name} />
                ))}
              </SheetBody>
            </BottomSheet>
          )}
        />
      </Specimen>
      <Specimen wide label="BottomSheetListInner, with a search">
        <Open
          render={(ref) => (
            <BottomSheetListInner
              ref={ref}
              title="Restaurants"
              forceSnapPoints
              snapPoints={['80%']}
              data={RESTAURANTS}
              renderListItem={({ item }) => <BottomSheetItemComponent title={item} />}
              useDefaultFilterComponent
              filterFunction={(item, text) => item.toLowerCase().includes(text)}
            />
          )}
        />
      </Specimen>
      <Specimen wide label="BottomSheetListInner, empty">
        <Open
          render={(ref) => (
            <BottomSheetListInner
              ref={ref}
              title="Restaurants"
              forceSnapPoints
              snapPoints={['60%']}
            />
          )}
        />
      </Specimen>
      <Specimen wide label="SelectPhotoSheet">
        <Open
          render={(ref) => (
            <BottomSheet ref={ref}>
              <SelectPhotoSheet handleClose={nothing} onConfirmPhoto={nothing} />
            </BottomSheet>
          )}
        />
      </Specimen>
    </Group>
  ),
};

/**
 * `screen` bounds the sheet: 420 high, with the overflow clipped. Measured against that height, a
 * snap point of '60%' comes to 252 and one of '80%' to 336, so changing it moves the sheets too.
 */
const styles = StyleSheet.create({
  body: { padding: 16 },
  button: { flex: 1 },
  screen: { height: 420, overflow: 'hidden', backgroundColor: colors.background },
});
