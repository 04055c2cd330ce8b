import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { colors } from '@/theme/colors';
import { useAnnouncement } from '../../composer/useAnnouncement';
import { updateNewPostAuthor } from '../../draft/actions';
import { selectPostAs } from '../../draft/selectors';
import type { TPostAuthor } from '../../stateTypes';
import { CustomGroupList } from '../components/CustomGroupList';

/** Chooses in whose name a post is written. */
export function PostAs() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const author = useSelector(selectPostAs);
  const announce = useAnnouncement();
  const choose = (chosen?: TPostAuthor) => {
    dispatch(updateNewPostAuthor(chosen));
    // A group writes for its own people. Without the word about it the composer is as good.
    if (chosen?.groups?.length) announce().catch(() => {});
    goBack();
  };
  return (
    <View style={styles.screen}>
      <CustomGroupList isNormalList initSelected={author} onSubmit={choose} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.gray100 } });
