/*
 * Shows restaurants on a map with a carousel of cards over its lower edge. The stores and the
 * user's region become one sorted list of rows, from which both the pins and the cards are made.
 * Pressing a pin marks it, scrolls the carousel to its card and flies the map there; pressing a
 * card chooses the store. The region comes in as a route parameter, so the position has to be
 * found before this screen is opened.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useMemo, useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { selectProfileAllStores } from '@/auth/profile/selectors';
import { images } from '@/components/images/images';
import type { TUserStore } from '@/features/stores/types';
import { MAP_BUTTONS_HEIGHT } from '@/platform/facts';
import { MapView, type TMapHandle, type TMapMarker } from '@/platform/MapView';
import { colors } from '@/theme/colors';
import { Greeting } from '../components/Greeting';
import { RestaurantCarousel, type TMapRow } from '../components/RestaurantCarousel';
import { UserStores } from '../components/UserStores';
import { useSelectStore } from '../hooks';
import { getMapRows } from '../storesList';
import type { TShiftSelectionParams } from '../types';

const LATITUDE_DELTA = 0.05;
const LONGITUDE_DELTA = 0.05;
/**
 * Half the span of WIDE, so the map shows a smaller area in more detail.
 */
const CLOSE = { latitudeDelta: LATITUDE_DELTA, longitudeDelta: LONGITUDE_DELTA };
const WIDE = { latitudeDelta: 0.1, longitudeDelta: 0.1 };
const FLIGHT_IN_MS = 500;

const PIN_SIZE = { width: 66, height: 76 };
/** What the carousel covers of the map. */
const CAROUSEL_INSET = 80 + MAP_BUTTONS_HEIGHT;

function RestaurantMap({ stores }: { stores: readonly TUserStore[] }) {
  const { userRegion } =
    useRoute<RouteProp<TShiftSelectionParams, 'SELECT_RESTAURANT_MAP'>>().params;
  const { bottom } = useSafeAreaInsets();
  const map = useRef<TMapHandle>(null);
  const carousel = useRef<FlatList<TMapRow>>(null);
  // Starts wide and narrows once the map is ready. From then on only the user's gestures write to
  // it; the end of an animated flight isn't a gesture and leaves it as it was.
  const [region, setRegion] = useState({ ...userRegion, ...WIDE });
  const [isReady, setIsReady] = useState(false);
  const [selectedId, setSelectedId] = useState<string>();
  const selectStore = useSelectStore();
  // Stores without numeric coordinates are dropped here, so they get neither a pin nor a card.
  const rows = useMemo(() => getMapRows(stores, userRegion), [stores, userRegion]);
  // Depends on the selected id as well, since the image of a pin tells whether it is the active
  // one.
  const markers = useMemo(
    () =>
      rows.map(({ store, position }): TMapMarker => {
        // Markers are known by strings and stores by numbers, so ids are converted here and again
        // when a pin is pressed.
        const id = String(store.id);
        return {
          id,
          coordinate: position,
          image: id === selectedId ? images.activeStorePin : images.inActiveStorePin,
          title: store.corvelNumber,
          description: store.storeName,
        };
      }),
    [rows, selectedId],
  );

  const selectMarker = (id: string) => {
    // The carousel gets these same rows in the same order, so an index found here is also the
    // index of the card. Sorting or filtering one of them alone would scroll to the wrong
    // restaurant.
    const index = rows.findIndex(({ store }) => String(store.id) === id);
    const row = rows[index];
    // An unknown id gives index -1 and so no row; the selection, the carousel and the map then
    // stay as they are.
    if (!row) return;
    setSelectedId(id);
    carousel.current?.scrollToIndex({ index, animated: true });
    map.current?.animateToRegion({ ...row.position, ...CLOSE }, FLIGHT_IN_MS);
  };

  return (
    <View style={styles.screen}>
      <Greeting />
      <View style={styles.box}>
        <MapView
          ref={map}
          region={region}
          markers={isReady ? markers : []}
          markerSize={PIN_SIZE}
          selectedId={selectedId}
          onPressMarker={selectMarker}
          onReady={() => {
            setRegion({ ...userRegion, ...CLOSE });
            // Until this is set the map gets an empty list of markers.
            setIsReady(true);
          }}
          onRegionChangeEnd={(next, isGesture) => isGesture && setRegion(next)}
          groupColor={colors.primary300}
          bottomInset={bottom + CAROUSEL_INSET}
          style={styles.map}
          testID="RestaurantMap"
        />
        <View style={[styles.carousel, { bottom }]}>
          <RestaurantCarousel ref={carousel} data={rows} onPressRestaurantCard={selectStore} />
        </View>
      </View>
    </View>
  );
}

/** The restaurants around the user: as pins, and as cards with the nearest first. */
export const RestaurantMapScreen = () => (
  <UserStores select={selectProfileAllStores}>
    {(stores) => <RestaurantMap stores={stores} />}
  </UserStores>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  box: { flex: 1, marginTop: 16, borderRadius: 18, overflow: 'hidden' },
  map: { flex: 1 },
  carousel: { position: 'absolute', left: 0, right: 0 },
});
