/*
 * Draws restaurants as bars in a horizontal list, beside a fixed axis and over fixed lines, so
 * only the bars move. Everything vertical is placed by yOf, which keeps numbers, lines and bars at
 * the same heights. The width is measured first, and the list is mounted only once there is room
 * for it. More restaurants are asked for when the list nears its end, or at once if the bars don't
 * fill the room. The parent has to ignore calls that come too often or after the last page.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { MAX_SCORE, scoreTypeToChartColorMapping, writeScore } from '@/components/dashboard/scores';
import { BaseText } from '@/components/text/BaseText';
import { dragWithMouse } from '@/platform/mouseDrag';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { DEFAULT_BLANK } from '@/utils/constants';
import type { TStoreScore } from '../types';

/**
 * One line for each whole score, with 0 and the highest included.
 */
const LEVELS = Array.from({ length: MAX_SCORE + 1 }, (_, level) => level);
const LEVEL_HEIGHT = 35;
const TOP = 20;
const BAR_WIDTH = 40;
const SLOT_WIDTH = 60;
const AXIS_WIDTH = 28;
/**
 * The name begins 8 below the base, which leaves 40 of this for its two lines.
 */
const LABEL_HEIGHT = 48;
const BASE = TOP + MAX_SCORE * LEVEL_HEIGHT;
/**
 * Counts from the top, as the layout does: a score of 0 lies at BASE, the highest at TOP, and a
 * score of 2 lies 70 above the base.
 */
const yOf = (score: number) => BASE - score * LEVEL_HEIGHT;

type TBarProps = { store: TStoreScore; width: number; onPress: (store: TStoreScore) => void };

const Bar = ({ store, width, onPress }: TBarProps) => {
  // A missing score is drawn like 0, but the spoken label looks at the store itself and says a
  // blank instead.
  const { storeName, overallScore = 0, performanceClass = '' } = store;
  return (
    <PressableOpacity
      accessibilityLabel={`${storeName}: ${store.overallScore === undefined ? DEFAULT_BLANK : writeScore(overallScore)}`}
      onPress={() => onPress(store)}
      style={[styles.slot, { width }]}
    >
      <View
        style={[
          styles.bar,
          {
            top: yOf(overallScore),
            // What has no score yet has a line.
            height: Math.max(1, overallScore * LEVEL_HEIGHT),
            backgroundColor: scoreTypeToChartColorMapping[performanceClass] ?? colors.gray500,
          },
        ]}
      />
      <BaseText numberOfLines={2} style={styles.label}>
        {storeName}
      </BaseText>
    </PressableOpacity>
  );
};

type TProps = {
  stores: readonly TStoreScore[];
  onPress: (store: TStoreScore) => void;
  onEndReached: () => void;
};

/** The scores of hundreds of restaurants, side by side: more come as the chart is moved. */
export function StoresChart({ stores, onPress, onEndReached }: TProps) {
  // Stays 0 until the first layout, and until then only the axis is drawn.
  const [width, setWidth] = useState(0);
  const room = Math.max(0, width - AXIS_WIDTH);
  const list = useRef<FlatList<TStoreScore>>(null);
  const hasRoom = room > 0;
  // The list exists only when there is room, so this has to run again when hasRoom changes; with
  // an empty list of dependencies it would find no view. What dragWithMouse returns serves as the
  // cleanup.
  useEffect(() => {
    const view = hasRoom && list.current?.getNativeScrollRef();
    return view ? dragWithMouse(view) : undefined;
  }, [hasRoom]);
  // Bars that all have room can't be moved to their end.
  const hasRoomForMore = hasRoom && stores.length * SLOT_WIDTH <= room;
  // Calls the newest onEndReached without being a dependency. The parent makes a new function on
  // each render, which would otherwise run the effect each time.
  const fill = useEffectEvent(onEndReached);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page can leave room for the next
  useEffect(() => {
    // In a room of 800, 6 bars take 360 and 12 take 720, so both ask for more; 18 take 1080, and
    // it ends there.
    if (hasRoomForMore) fill();
  }, [hasRoomForMore, stores.length]);
  // A few bars share the whole room: two in 332 get 166 each, while ten keep the 60 and scroll.
  // The inner maximum avoids dividing by 0 for an empty list. The bars and getItemLayout must both
  // use this width, or the list would misjudge its positions.
  const slotWidth = Math.max(SLOT_WIDTH, room / Math.max(1, stores.length));
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.chart}>
      <View aria-hidden style={styles.axis}>
        {LEVELS.map((level) => (
          <BaseText key={level} style={[styles.level, { top: yOf(level) - 8 }]}>
            {level}
          </BaseText>
        ))}
      </View>
      {hasRoom && (
        <View style={{ width: room }}>
          <Svg width={room} height={BASE + 1} style={styles.lines} aria-hidden>
            {LEVELS.map((level) => (
              <Line
                key={level}
                x1={0}
                x2={room}
                y1={yOf(level)}
                y2={yOf(level)}
                stroke={colors.grey10}
                strokeDasharray={level ? '3 5' : undefined}
              />
            ))}
          </Svg>
          <FlatList
            ref={list}
            horizontal
            data={stores}
            keyExtractor={({ storeId }) => String(storeId)}
            renderItem={({ item }) => <Bar store={item} width={slotWidth} onPress={onPress} />}
            getItemLayout={(_, index) => ({ length: slotWidth, offset: slotWidth * index, index })}
            onEndReached={onEndReached}
            showsHorizontalScrollIndicator={false}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The bars are placed absolutely within their slot, so the slot needs a height of its own, the
 * same as the chart's.
 */
const styles = StyleSheet.create({
  chart: { flexDirection: 'row', height: BASE + LABEL_HEIGHT, backgroundColor: colors.white },
  axis: { width: AXIS_WIDTH },
  level: {
    ...fonts.REGULAR_12_16,
    position: 'absolute',
    width: AXIS_WIDTH - 8,
    textAlign: 'center',
    color: colors.grey70,
  },
  lines: { position: 'absolute' },
  slot: { height: BASE + LABEL_HEIGHT },
  bar: { position: 'absolute', alignSelf: 'center', width: BAR_WIDTH },
  label: {
    ...fonts.REGULAR_12_16,
    position: 'absolute',
    top: BASE + 8,
    width: '100%',
    paddingHorizontal: 2,
    textAlign: 'center',
    color: colors.grey70,
  },
});
