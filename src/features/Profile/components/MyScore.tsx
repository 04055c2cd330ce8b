/*
 * Puts the user's score on the profile as a widget that opens the full scorecard when pressed.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { UserScoreCard } from '@/features/UserScores/components/UserScoreCard';
import type { TUserScoreMeta } from '@/features/UserScores/types';
import { translate } from '@/i18n/translate';
import { EProfileNavigatorRoutes } from '../constants';

/** How the user's work in this restaurant is rated. */
export function MyScore({ about }: { about: TUserScoreMeta }) {
  // The route is typed by its value, so `navigate` accepts `EProfileNavigatorRoutes.SCORE_CARD`
  // only as long as that constant is 'MY_SCORE_CARD'.
  const { navigate } = useNavigation<NavigationProp<{ MY_SCORE_CARD: undefined }>>();
  return (
    <UserScoreCard
      about={about}
      cardTitle={translate('mobile.profile.score.headerTitle')}
      title={translate('mobile.profile.score.currentScore.month')}
      onPress={() => navigate(EProfileNavigatorRoutes.SCORE_CARD)}
      needsScore
      forWidget
      testID="generalInfo_ScoreCard"
    />
  );
}
