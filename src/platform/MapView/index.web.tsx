/*
 * Draws a grid with CSS and lays markers, discs and the user's dot over it, all placed by one
 * projection of the region in state. Drags, the wheel, the buttons and animations change that
 * region, and a changed `region` prop replaces it. The steps of a drag or an animation only
 * redraw; its end goes through `move`, which also tells the caller. Nothing is grouped or reported
 * as ready before the first layout has given the size.
 */
import type { LucideIcon } from 'lucide-react-native';
import Locate from 'lucide-react-native/icons/locate';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import {
  type CSSProperties,
  type PointerEvent,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { checkPermission } from '@/platform/permissions';
import { readPosition, type TPosition } from '@/platform/position';
import { TouchArea } from '@/platform/TouchArea';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { closerTo, createProjection, groupMarkers, type TPoint } from './projection';
import type { TMapViewProps, TRegion } from './types';

export type { TMapHandle, TMapMarker, TMapViewProps, TRegion } from './types';

const ZOOM_MS = 300;
const FIX_TIMEOUT_MS = 10_000;
/** A press may tremble by this many pixels before it counts as a drag. */
const DRAG_START = 4;

/**
 * A share of 0 gives the start and 1 the end: from 10 to 20, a share of 0.25 gives 12.5.
 */
const between = (from: number, to: number, share: number) => from + (to - from) * share;

/**
 * The centre stays. A factor above 1 shows more: 0.1 degrees become 0.2 with a factor of 2.
 */
const zoomed = (region: TRegion, factor: number): TRegion => ({
  ...region,
  latitudeDelta: region.latitudeDelta * factor,
  longitudeDelta: region.longitudeDelta * factor,
});

/** Where the user is, for those who already allowed it. */
function useOwnPosition() {
  // Undefined until a position is found; until then both the dot and the button that leads to it
  // are left out.
  const [position, setPosition] = useState<TPosition>();
  useEffect(() => {
    let isShown = true;
    checkPermission('location')
      .then((status) =>
        status === 'granted' ? readPosition({ timeout: FIX_TIMEOUT_MS }) : undefined,
      )
      .then((found) => isShown && setPosition(found))
      // The map is useful without the dot.
      .catch(() => {});
    // A position that comes after the map has gone is dropped.
    return () => {
      isShown = false;
    };
  }, []);
  return position;
}

/** A sheet of squared paper that shows where things lie. It needs no map service. */
export function MapView({
  ref,
  region: wanted,
  markers,
  markerSize,
  selectedId,
  onPressMarker,
  onReady,
  onRegionChangeEnd,
  groupColor,
  bottomInset = 0,
  style,
  testID,
}: TMapViewProps) {
  const [region, setRegion] = useState(wanted);
  const [size, setSize] = useState<{ width: number; height: number }>();
  const [bubbleId, setBubbleId] = useState<string>();
  // Undefined while nothing is pressed. Holds where the press began until it counts as a drag, and
  // from then on where the pointer was last.
  const drag = useRef<TPoint & { isMoving: boolean }>(undefined);
  // The next step of a running animation, kept so that another movement or the unmount can cancel
  // it.
  const frame = useRef(0);
  const own = useOwnPosition();
  const isReady = size !== undefined;

  const move = (next: TRegion, isGesture: boolean) => {
    // Otherwise the next step of an animation would overwrite this region.
    cancelAnimationFrame(frame.current);
    setRegion(next);
    onRegionChangeEnd?.(next, isGesture);
  };

  const animateToRegion = (next: TRegion, milliseconds: number) => {
    cancelAnimationFrame(frame.current);
    // Each step reckons from the region of the render in which the animation began, not from the
    // step before. After 75 of 300 milliseconds the share is 0.25, a quarter of the way.
    const startedAt = performance.now();
    const step = () => {
      const share = Math.min(1, (performance.now() - startedAt) / milliseconds);
      // The last step sets the exact target and reports it once, as no gesture.
      if (share === 1) return move(next, false);
      setRegion({
        latitude: between(region.latitude, next.latitude, share),
        longitude: between(region.longitude, next.longitude, share),
        latitudeDelta: between(region.latitudeDelta, next.latitudeDelta, share),
        longitudeDelta: between(region.longitudeDelta, next.longitudeDelta, share),
      });
      frame.current = requestAnimationFrame(step);
    };
    step();
  };
  // Without a dependency list the handle is renewed with each render, so an animation starts from
  // the region shown by then.
  useImperativeHandle(ref, () => ({ animateToRegion }));
  useEffect(() => () => cancelAnimationFrame(frame.current), []);

  // Compared by number: a caller that passes a new but equal object with each render doesn't undo
  // what the user has moved.
  const { latitude, longitude, latitudeDelta, longitudeDelta } = wanted;
  useEffect(() => {
    setRegion({ latitude, longitude, latitudeDelta, longitudeDelta });
  }, [latitude, longitude, latitudeDelta, longitudeDelta]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: told once, when the map has its size
  useEffect(() => {
    if (isReady) onReady?.();
  }, [isReady]);

  // Before the first layout a size of 1 by 1 keeps the scale above zero.
  const { width, height } = size ?? { width: 1, height: 1 };
  // The region is centred in what the inset leaves free: with a height of 600 and an inset of 200,
  // its centre lies at 200 from the top.
  const view = createProjection(region, { width, height: Math.max(1, height - bottomInset) });

  const onPointerMove = (event: PointerEvent<HTMLDivElement>) => {
    const start = drag.current;
    if (!start) return;
    const x = event.clientX - start.x;
    const y = event.clientY - start.y;
    // The start stays as it was, so small steps add up: 3 pixels across and 2 down make 3.6, still
    // a press.
    if (!start.isMoving && Math.hypot(x, y) < DRAG_START) return;
    // Captured only from here on, so that a drag goes on outside the map while a plain press still
    // reaches the marker below it.
    if (!start.isMoving) event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = { x: event.clientX, y: event.clientY, isMoving: true };
    // The paper follows the pointer, so the centre goes the other way: a drag to the right leads
    // west, one downwards leads north.
    setRegion({
      ...region,
      latitude: region.latitude + y / view.pixelsPerLatitude,
      longitude: region.longitude - x / view.pixelsPerLongitude,
    });
  };

  // The grid is pinned to this point, which keeps its lines at the same degrees while the map
  // moves.
  const origin = view.toPoint({ latitude: 0, longitude: 0 });
  // Squares of a fixed number of degrees, so that the paper moves and grows with the markers.
  const square = 2 ** Math.ceil(Math.log2(64 / view.pixelsPerLongitude));
  // The step is a power of two that makes squares at least 64 and less than 128 pixels wide. At
  // 4000 pixels per degree, 64 / 4000 is 0.016, which goes up to 1/32 of a degree: 125 pixels.
  const paper: CSSProperties = {
    backgroundColor: '#F2EFE9',
    backgroundImage:
      'linear-gradient(#E1DCD2 1px, transparent 1px), linear-gradient(90deg, #E1DCD2 1px, transparent 1px)',
    backgroundSize: `${square * view.pixelsPerLongitude}px ${square * view.pixelsPerLatitude}px`,
    backgroundPosition: `${origin.x}px ${origin.y}px`,
  };

  // Looked up in each render, so the bubble goes when its marker does.
  const bubble = markers.find(({ id }) => id === bubbleId);
  const place = (position: TPosition) => {
    const { x, y } = view.toPoint(position);
    return { position: 'absolute', left: x, top: y } as const;
  };

  return (
    <View
      testID={testID}
      style={[styles.map, style]}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      <div
        style={{ ...layerStyle, ...paper }}
        onPointerDown={({ clientX, clientY }) => {
          drag.current = { x: clientX, y: clientY, isMoving: false };
        }}
        onPointerMove={onPointerMove}
        onPointerUp={() => {
          // A press that never became a drag changes nothing here and isn't reported.
          if (drag.current?.isMoving) move(region, true);
          drag.current = undefined;
        }}
        onWheel={({ deltaY }) => move(zoomed(region, deltaY > 0 ? 1.2 : 1 / 1.2), true)}
      >
        {own && <View style={[styles.own, place(own)]} />}
        {isReady &&
          groupMarkers(markers, view, selectedId).map((group) => {
            const [marker] = group.markers;
            if (!marker) return null;
            if (group.markers.length > 1) {
              return (
                <Pressable
                  key={`group ${group.id}`}
                  role="button"
                  aria-label={`${group.markers.length}`}
                  testID="MapGroup"
                  onPress={() => animateToRegion(closerTo(group, region), ZOOM_MS)}
                  style={[styles.group, place(group.coordinate), { backgroundColor: groupColor }]}
                >
                  <Text style={styles.count}>{group.markers.length}</Text>
                </Pressable>
              );
            }
            // The margins put the middle of the image's bottom edge on the coordinate: an image of
            // 30 by 40 moves 15 to the left and 40 up.
            return (
              <Pressable
                key={marker.id}
                role="button"
                aria-label={marker.title}
                aria-pressed={marker.id === selectedId}
                testID={`MapMarker_${marker.id}`}
                onPress={() => {
                  // The bubble is the map's own state, apart from `selectedId`, which the caller
                  // decides on. It stays until another marker is pressed.
                  setBubbleId(marker.id);
                  onPressMarker(marker.id);
                }}
                style={[
                  place(marker.coordinate),
                  { marginLeft: -markerSize.width / 2, marginTop: -markerSize.height },
                ]}
              >
                <Image source={marker.image} style={markerSize} resizeMode="contain" />
              </Pressable>
            );
          })}
        {bubble && (
          <View
            style={[styles.bubble, place(bubble.coordinate), { marginTop: -markerSize.height }]}
          >
            <Text style={styles.title}>{bubble.title}</Text>
            {bubble.description ? <Text style={styles.text}>{bubble.description}</Text> : null}
          </View>
        )}
      </div>
      <View style={[styles.controls, { bottom: bottomInset + 12 }]}>
        {own && (
          <Control
            label="My location"
            Icon={Locate}
            onPress={() => animateToRegion({ ...region, ...own }, ZOOM_MS)}
          />
        )}
        <Control label="Zoom in" Icon={Plus} onPress={() => move(zoomed(region, 0.5), true)} />
        <Control label="Zoom out" Icon={Minus} onPress={() => move(zoomed(region, 2), true)} />
      </View>
    </View>
  );
}

type TControlProps = { label: string; Icon: LucideIcon; onPress: () => void };

const Control = ({ label, Icon, onPress }: TControlProps) => (
  <Pressable role="button" aria-label={label} style={styles.control} onPress={onPress}>
    <TouchArea />
    <Icon size={18} color={colors.gray600} />
  </Pressable>
);

/**
 * `touchAction` keeps the browser from scrolling or zooming with the fingers, which would break
 * off the drag.
 */
const layerStyle: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflow: 'hidden',
  cursor: 'grab',
  touchAction: 'none',
  userSelect: 'none',
};

/**
 * Negative margins of half the size centre the dot and the disc on their place. The bubble's size
 * depends on its text, so a transform in percent does the same for it, and presses go through it.
 */
const styles = StyleSheet.create({
  map: { flex: 1, overflow: 'hidden' },
  own: {
    width: 18,
    height: 18,
    marginLeft: -9,
    marginTop: -9,
    borderRadius: 9,
    borderWidth: 3,
    borderColor: colors.white,
    backgroundColor: colors.blue500,
    boxShadow: '0 0 0 6px rgba(23, 155, 250, 0.2)',
  },
  group: {
    width: 44,
    height: 44,
    marginLeft: -22,
    marginTop: -22,
    borderRadius: 22,
    borderWidth: 3,
    borderColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { ...fonts.BOLD_14_20, color: colors.white },
  bubble: {
    maxWidth: 220,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
    transform: 'translate(-50%, -100%)',
    pointerEvents: 'none',
  },
  title: { ...fonts.BOLD_14_20, textAlign: 'center' },
  text: { ...fonts.REGULAR_12_16, textAlign: 'center' },
  controls: { position: 'absolute', right: 12, gap: 8 },
  control: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
  },
});
