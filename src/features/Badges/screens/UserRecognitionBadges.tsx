import { useCallback } from 'react';
import { useSelector } from 'react-redux';
import { selectSelectedVendorTool } from '@/auth/launch/selectors';
import { userRecognitionsFetch } from '@/features/ActivityFeed/actions';
import { selectUserRecognitions } from '@/features/ActivityFeed/selectors';
import { navigateToActivityFeed } from '@/features/Notifications/taps/targets';
import { CardList } from '../components/CardList';
import { RecognitionCard } from '../components/RecognitionCard';

/** What colleagues gave the user awards for. Each leads to its post. */
export function UserRecognitionBadges() {
  const tool = useSelector(selectSelectedVendorTool);
  const open = useCallback(
    (feedId: string) => void navigateToActivityFeed(tool, { feedId }),
    [tool],
  );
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
