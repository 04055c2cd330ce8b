/*
 * Shows a short row of ready-made pictures that scrolls sideways, or the empty notice if there are
 * none, with a skeleton of the same length for the time before.
 */
import type { ReactElement } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { BADGE_BONE } from './BadgePicture';
import { NoBadges } from './NoBadges';

/**
 * Cuts the row and sets the number of bones alike: of eight badges five are shown, and five bones
 * stand in for them while loading.
 */
const MOST = 5;

/**
 * The id is the React key, so it must be unique within the row.
 */
type TItem = { id: number | string; title: string; picture: ReactElement };
type TProps = { badges: readonly TItem[]; onPress: () => void };

/** The first few badges in a row, each of which leads to all of them. */
export const BadgesCarousel = ({ badges, onPress }: TProps) =>
  badges.length === 0 ? (
    <NoBadges />
  ) : (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {badges.slice(0, MOST).map(({ id, title, picture }) => (
        <PressableOpacity key={id} aria-label={title} onPress={onPress}>
          {picture}
        </PressableOpacity>
      ))}
    </ScrollView>
  );

export const BadgesCarouselLoading = () => (
  <Skeleton isLoading containerStyle={styles.loading} layout={Array(MOST).fill(BADGE_BONE)} />
);

const styles = StyleSheet.create({
  row: { gap: 8 },
  loading: { flexDirection: 'row', gap: 8, overflow: 'hidden' },
});
