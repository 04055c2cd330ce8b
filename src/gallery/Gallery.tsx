/*
 * Shows the kit's components area by area, in a brand that can be chosen. Area and brand are
 * state, set by the buttons at the top or once from the address the app was opened with. Each
 * render sets up the brand's icons first and then draws the chosen area, inside the providers and
 * hosts that the components need.
 */
import { useEffect, useState } from 'react';
import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { initBrand } from '@/components/icons/AssetsManager';
import { ModalHost } from '@/components/modals/ModalHost';
import { registerCommonModals } from '@/components/modals/register';
import { EPrimaryBrand } from '@/config/brands';
import { AlertHost } from '@/platform/alert';
import '@/app/texts';
import { useFontsReady } from '@/platform/fonts';
import { colors } from '@/theme/colors';
import { buttonsArea } from './areas/buttons';
import { dashboardArea } from './areas/dashboard';
import { deviceArea } from './areas/device';
import { fieldsArea } from './areas/fields';
import { formsArea } from './areas/forms';
import { iconsArea } from './areas/icons';
import { imagesArea } from './areas/images';
import { modalsArea } from './areas/modals';
import { screensArea } from './areas/screens';
import { sheetsArea } from './areas/sheets';
import { structureArea } from './areas/structure';
import type { TArea } from './specimen';
import { createGalleryStore } from './store';

// Done once as the module loads, before anything renders; the store thus outlives every render of
// the gallery.
registerCommonModals();
const store = createGalleryStore();

/**
 * The order here is the order of the buttons, and the first area is the one shown at the start.
 * Names serve as React keys and for the lookup, so they must differ.
 */
const AREAS: readonly TArea[] = [
  iconsArea,
  imagesArea,
  buttonsArea,
  fieldsArea,
  formsArea,
  structureArea,
  dashboardArea,
  screensArea,
  modalsArea,
  sheetsArea,
  deviceArea,
];
const BRANDS = [
  EPrimaryBrand.DV,
  EPrimaryBrand.QVR,
  EPrimaryBrand.FRC,
  EPrimaryBrand.VMX,
  EPrimaryBrand.TRK,
];

/** Every component of the kit, in all its states, for each brand. */
export function Gallery() {
  const [area, setArea] = useState(AREAS[0]?.name);
  // A plain string, since the address may ask for any text.
  const [brand, setBrand] = useState<string>(EPrimaryBrand.DV);
  const fontsReady = useFontsReady();
  // Has to run during the render, ahead of the children, because they read the icons as they
  // render. An effect would come only after them, and they would show the icons of the brand
  // before.
  initBrand(brand);

  // The pictures of `npm run gallery` ask for their area and brand in the address.
  useEffect(() => {
    // An effect may not return a promise, so the waiting is done in a function of its own.
    const read = async () => {
      const address = await Linking.getInitialURL();
      // An address ending in ?area=Buttons&brand=QVR gives the query "area=Buttons&brand=QVR".
      // With no address or no question mark the query is empty, and both choices stay as they are.
      const query = new URLSearchParams(address?.split('?')[1]);
      setArea((now) => query.get('area') ?? now);
      setBrand((now) => query.get('brand') ?? now);
    };
    void read();
  }, []);

  // An unknown name finds nothing, and the content stays empty.
  const Content = AREAS.find(({ name }) => name === area)?.Content;
  // The brand is the content's key, so changing it mounts the area anew and its components start
  // afresh with the new icons. The hosts for modals and alerts stand outside the scroll view, so
  // they don't scroll away with it.
  return (
    <GestureHandlerRootView style={styles.page}>
      <Provider store={store}>
        <SafeAreaProvider>
          <ScrollView testID="gallery" style={styles.page} contentContainerStyle={styles.content}>
            <View style={styles.choices}>
              {AREAS.map(({ name }) => (
                <View key={name} testID="galleryArea">
                  <UnderlinedButton text={name} onPress={() => setArea(name)} />
                </View>
              ))}
            </View>
            <View style={styles.choices}>
              {BRANDS.map((name) => (
                <UnderlinedButton key={name} text={name} onPress={() => setBrand(name)} />
              ))}
            </View>
            <View testID="galleryContent">{fontsReady && Content && <Content key={brand} />}</View>
          </ScrollView>
          <ModalHost />
          <AlertHost />
        </SafeAreaProvider>
      </Provider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  content: { padding: 16 },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, marginBottom: 16 },
});
