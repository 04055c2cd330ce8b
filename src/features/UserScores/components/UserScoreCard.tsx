/*
 * Shows a score header in a dashboard card and asks for it as well. The same meta goes to the
 * selector and to the request, so the card reads exactly the entry that its own request fills.
 * Header and score are pressable separately, but share onPress and disabled.
 */
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { DashboardCard } from '@/components/dashboard/DashboardCard';
import { OverallScore } from '@/components/dashboard/OverallScore';
import { useRequest } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { Loaded } from '@/components/status/Loaded';
import { userScoreHeaderFetch } from '../actions';
import { selectUserScoreHeader } from '../selectors';
import type { TUserScoreMeta } from '../types';

type TProps = {
  about: TUserScoreMeta;
  cardTitle: string;
  /** What the score is about. */
  title: string;
  onPress: () => void;
  /** There is nothing behind the card without a score. */
  needsScore?: boolean;
  /** Tells how the score has changed. */
  forWidget?: boolean;
  testID?: string;
};

/** Somebody's score, and the way to what it is made of. */
export function UserScoreCard({
  about,
  cardTitle,
  title,
  onPress,
  needsScore = false,
  forWidget,
  testID,
}: TProps) {
  const { period } = about;
  const header = useSelected(selectUserScoreHeader, about);
  // With needsScore the card can't be pressed while the header is still missing, nor when it came
  // back as {} for somebody without scores. The comparison is with undefined, so a score of 0 does
  // open the details.
  const disabled = needsScore && header?.overallScore === undefined;
  return (
    <DashboardCard
      title={cardTitle}
      pressableArea="header"
      disabled={disabled}
      onPress={onPress}
      testID={testID}
    >
      <Loaded
        {...useRequest(userScoreHeaderFetch, about)}
        data={header}
        isPart
        skeleton={<OverallScore forWidget={forWidget} isLoading />}
      >
        {(score) => (
          <PressableOpacity accessible={false} disabled={disabled} onPress={onPress}>
            <OverallScore {...score} title={title} period={period} forWidget={forWidget} />
          </PressableOpacity>
        )}
      </Loaded>
    </DashboardCard>
  );
}
