/*
 * Exercises the platform wrappers for maps, pickers, photos, refreshable scrolling and alerts in
 * one gallery area. Each demo is a small component with its own state, and it writes what the
 * wrapper reported back onto the screen, so a callback can be checked by eye. The demos share no
 * state, only the constants for the choices, the home region and the markers.
 */
import { useRef, useState } from 'react';
import { Image, View } from 'react-native';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { BaseText } from '@/components/text/BaseText';
import { showAlert } from '@/platform/alert';
import { files } from '@/platform/files';
import { MapView, type TMapHandle, type TRegion } from '@/platform/MapView';
import { pickPhotos, resizePhoto, type TPhoto } from '@/platform/photos';
import { DateTimePicker, DateTimePickerModal, ListPicker, WheelPicker } from '@/platform/pickers';
import { RefreshableScroll } from '@/platform/RefreshableScroll';
import { colors } from '@/theme/colors';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * The drawing is percent-encoded because a raw # in its fill colour would start a URL fragment and
 * cut the image short. Its 66 by 76 view box matches the markerSize given to the map; change both
 * together or the pin's proportions no longer fit.
 */
const PIN = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 66 76"><path d="M33 74C20 56 9 44 9 28a24 24 0 0 1 48 0c0 16-11 28-24 46z" fill="#E32A33"/><circle cx="33" cy="28" r="10" fill="white"/></svg>',
)}`;

/**
 * Each value equals the position in the array. The list picker relies on this when it looks up its
 * label with CHOICES[day], so reordering or filtering must keep values and positions aligned.
 */
const CHOICES = ['Monday', 'Tuesday', 'Wednesday'].map((label, value) => ({ label, value }));

/**
 * Region the map starts from. Its deltas are reused when the map moves to a marker, so they also
 * set the zoom of that movement.
 */
const HOME: TRegion = {
  latitude: 51.5,
  longitude: -0.12,
  latitudeDelta: 0.1,
  longitudeDelta: 0.1,
};
/**
 * Each pair is an offset in degrees north and east of HOME: the third marker sits at latitude
 * 51.48, longitude -0.10. The first two are only 0.002 and 0.001 degrees apart, far closer than
 * the others, which gives the map neighbours to group. The index supplies a unique id as well as
 * the titles 100 to 103.
 */
const MARKERS = [
  [0.01, -0.02],
  [0.012, -0.021],
  [-0.02, 0.02],
  [0.03, 0.03],
].map(([north = 0, east = 0], index) => ({
  id: `${index}`,
  coordinate: { latitude: HOME.latitude + north, longitude: HOME.longitude + east },
  image: { uri: PIN },
  title: `10${index}`,
  description: `Restaurant ${index}`,
}));

/**
 * Each button stores a different word, and the text beneath shows which one was pressed last.
 */
function Alerts() {
  const [answer, setAnswer] = useState('');
  // The const assertion keeps the style a literal type, since the array is declared before it is
  // passed to showAlert.
  const buttons = [
    { text: 'Open Settings', onPress: () => setAnswer('settings') },
    { text: 'Cancel', style: 'cancel' as const, onPress: () => setAnswer('cancelled') },
  ];
  return (
    <>
      <PrimaryButton
        text="Alert"
        onPress={() => showAlert('Access Denied', 'Please check your settings.', buttons)}
      />
      <BaseText>{answer}</BaseText>
    </>
  );
}

/**
 * Both date pickers edit one date, and the wheel and the list edit one day, so a choice made in
 * either control of a pair must appear in the other.
 */
function Pickers() {
  // Months count from zero, so this is 6 May 2024, 07:08 local time. The initializer function
  // creates the date on the first render only.
  const [date, setDate] = useState(() => new Date(2024, 4, 6, 7, 8));
  const [day, setDay] = useState(1);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Specimen label="date, in place">
        <DateTimePicker value={date} onChange={setDate} testID="Date" />
      </Specimen>
      <Specimen label="time, in a modal">
        <PrimaryButton text={date.toLocaleString('en-GB')} onPress={() => setIsOpen(true)} />
        <DateTimePickerModal
          isVisible={isOpen}
          title="Pick the time"
          mode="time"
          date={date}
          onCancel={() => setIsOpen(false)}
          onConfirm={(picked) => {
            // Confirming closes the modal and stores the picked time in the same handler.
            // Cancelling only closes it, so the earlier date survives.
            setIsOpen(false);
            setDate(picked);
          }}
          testID="Time"
        />
      </Specimen>
      <Specimen label="wheel">
        <WheelPicker items={CHOICES} value={day} onChange={setDay} />
      </Specimen>
      <Specimen label="list behind a field">
        <ListPicker
          items={CHOICES}
          value={day}
          onPick={setDay}
          onCommit={setDay}
          doneText="Done"
          testID="List"
        >
          <BaseText>{CHOICES[day]?.label}</BaseText>
        </ListPicker>
      </Specimen>
    </>
  );
}

/**
 * The list in state is what the screen shows: picking replaces it, shrinking maps it to new
 * entries, and both finish asynchronously.
 */
function Photos() {
  const [photos, setPhotos] = useState<TPhoto[]>([]);
  const pick = async () => {
    // When the result carries no assets, the default empty list takes their place, and the next
    // step then clears the photos shown before.
    const { assets = [] } = await pickPhotos({ selectionLimit: 3, maxWidth: 1280, maxHeight: 720 });
    setPhotos(assets);
  };
  const shrink = async () => {
    const size = { width: 64, height: 48 };
    // The spread order matters: the requested 64 by 48 and the new uri must come after the photo's
    // own fields to replace them. The map starts all the resizes at once and yields promises, not
    // photos.
    const resized = photos.map(async (photo) => ({
      ...photo,
      ...size,
      uri: await resizePhoto(photo.uri, size),
    }));
    // Waits for every resize and keeps the original order. If one rejects, this line never sets
    // state and the old list stays on screen.
    setPhotos(await Promise.all(resized));
  };
  // The image goes through files.toDisplayUri, while the text beneath prints the stored uri
  // unchanged along with the remaining fields, so the two can be compared.
  return (
    <>
      <PrimaryButton text="Pick photos" onPress={() => void pick()} />
      <PrimaryButton text="Shrink them" onPress={() => void shrink()} />
      {photos.map(({ uri, ...facts }) => (
        <View key={uri}>
          <Image source={{ uri: files.toDisplayUri(uri) }} style={{ width: 120, height: 90 }} />
          <BaseText>{JSON.stringify({ uri, ...facts })}</BaseText>
        </View>
      ))}
    </>
  );
}

/**
 * The 600 high block inside a 160 high frame guarantees something to scroll. The last event, a
 * refresh or the offset where scrolling ended, is written at the top of the content.
 */
function Scroll() {
  const [told, setTold] = useState('');
  return (
    <RefreshableScroll
      style={{ height: 160, width: 240 }}
      onRefresh={() => setTold('refreshed')}
      onScrollEnd={({ nativeEvent }) => setTold(`at ${nativeEvent.contentOffset.y}`)}
    >
      <BaseText>{told}</BaseText>
      <View style={{ height: 600, backgroundColor: colors.blue050 }} />
    </RefreshableScroll>
  );
}

/**
 * Keeps the selected id in state and moves the map through its ref, so selection is declared by
 * props while the animation is a direct command.
 */
function RestaurantMap() {
  const map = useRef<TMapHandle>(null);
  const [selectedId, setSelectedId] = useState<string>();
  return (
    <View style={{ height: 400, width: 360, maxWidth: '100%' }}>
      <MapView
        ref={map}
        region={HOME}
        markers={MARKERS}
        markerSize={{ width: 66, height: 76 }}
        selectedId={selectedId}
        groupColor={colors.primary300}
        onPressMarker={(id) => {
          setSelectedId(id);
          const marker = MARKERS.find((one) => one.id === id);
          // An id without a marker moves nothing, and the optional call covers a map that is not
          // mounted. Spreading the coordinate after HOME replaces the centre but keeps the deltas,
          // so the animation of 500 ends at the home zoom.
          if (marker) map.current?.animateToRegion({ ...HOME, ...marker.coordinate }, 500);
        }}
      />
    </View>
  );
}

export const deviceArea: TArea = {
  name: 'Device',
  Content: () => (
    <>
      <Group title="Map">
        <RestaurantMap />
      </Group>
      <Group title="Pickers">
        <Pickers />
      </Group>
      <Group title="Photos">
        <Photos />
      </Group>
      <Group title="Refreshable scroll">
        <Scroll />
      </Group>
      <Group title="Alert">
        <Alerts />
      </Group>
    </>
  ),
};
