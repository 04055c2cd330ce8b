/*
 * Lists the user's recognitions from the activity feed, not from the badges state, in the same
 * kind of card list as the badges.
 */
import { useSelector } from 'react-redux';
import { userRecognitionsFetch } from '@/features/ActivityFeed/actions';
import { selectUserRecognitions } from '@/features/ActivityFeed/selectors';
import { openPostOverAll } from '@/features/Notifications/taps/targets';
import { CardList } from '../components/CardList';
import { RecognitionCard } from '../components/RecognitionCard';

/**
 * Kept outside the component, so each render hands the cards the same function, and only the
 * feedId is passed on.
 */
const open = (feedId: string) => openPostOverAll(feedId);

/** What colleagues gave the user awards for. Each leads to its post. */
export function UserRecognitionBadges() {
  return (
    <CardList
      family={userRecognitionsFetch}
      about={{}}
      list={useSelector(selectUserRecognitions)}
      keyOf={({ feedId }) => feedId}
      renderCard={(recognition) => <RecognitionCard recognition={recognition} onPress={open} />}
    />
  );
}
