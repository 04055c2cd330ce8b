/*
 * Loads the badges that one user has earned and shows them as a wrapping grid of pictures. The
 * request and the selector take the same userId, so the card reads what its own request filed. An
 * empty list brings the notice, while undefined means that nothing has come yet. The grid is one
 * pressable but not one accessible element, so each picture keeps its own label. No count is
 * passed on, so no ball appears.
 */
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { Loaded } from '@/components/status/Loaded';
import { createParentTestIDObject } from '@/utils/testIds';
import { achievedBadgesFetch } from '../actions';
import { selectAchievedBadges } from '../selectors';
import type { TBadgesMeta } from '../types';
import { BADGE_BONE, BadgePicture } from './BadgePicture';
import { NoBadges } from './NoBadges';

const testIDs = createParentTestIDObject('BadgesWidget', ['Skeleton', 'Badge']);

/**
 * Required makes userId compulsory here, so the card can't be used without saying whose badges it
 * shows.
 */
type TProps = Required<TBadgesMeta> & { onPress: () => void };

/** All badges that somebody has earned. A press on any of them does what the card's title does. */
export const BadgesWidget = ({ userId, onPress }: TProps) => (
  <Loaded
    isPart
    {...useRequest(achievedBadgesFetch, { userId })}
    data={useSelected(selectAchievedBadges, userId)}
    skeleton={
      <Skeleton
        {...testIDs.Skeleton}
        isLoading
        containerStyle={styles.grid}
        layout={Array(6).fill(BADGE_BONE)}
      />
    }
  >
    {(badges) =>
      badges.length === 0 ? (
        <NoBadges />
      ) : (
        <PressableOpacity accessible={false} onPress={onPress} style={styles.grid}>
          {badges.map(({ id, title, iconUrl }) => (
            <View key={id} {...testIDs.Badge}>
              <BadgePicture title={title} iconUrl={iconUrl} />
            </View>
          ))}
        </PressableOpacity>
      )
    }
  </Loaded>
);

/**
 * Shared by the skeleton and the badges, so that both wrap alike.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
