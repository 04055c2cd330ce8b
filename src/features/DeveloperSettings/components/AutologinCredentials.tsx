/*
 * Lets a developer view, save and delete the user name and password kept for the auto login. The
 * two fields share one state object, filled from the secure store on opening and after a change of
 * the toggles. Saving and deleting both run through `finish`, which reports the outcome in a
 * snackbar.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { BaseTextInput } from '@/components/inputs/BaseTextInput';
import { inputStyles } from '@/components/inputs/inputStyles';
import { showSnackbar } from '@/components/snackbar/actions';
import { useFeatureToggles } from '@/config/featureToggles/hooks';
import {
  deleteAutologinCredentials,
  getAutologinCredentials,
  setAutologinCredentials,
} from '../autologinCredentials';

const styles = StyleSheet.create({ input: { ...inputStyles.default, width: '100%' } });

/**
 * Both the starting state and what the fields return to after a deletion.
 */
const none = { username: '', password: '' };

/** What the login page is filled with while the auto login is on. */
export function AutologinCredentials() {
  const dispatch = useDispatch();
  const toggles = useFeatureToggles();
  const [credentials, setCredentials] = useState(none);
  const { username, password } = credentials;

  // biome-ignore lint/correctness/useExhaustiveDependencies: any flip of a toggle reads them again
  useEffect(() => {
    // What is stored replaces what has been typed. If nothing is stored, or reading fails, the
    // fields stay as they are.
    getAutologinCredentials().then(
      (stored) => stored && setCredentials(stored),
      () => undefined,
    );
  }, [toggles]);

  // Takes a change that is already under way and waits for it. A failure is shown and turned into
  // `false` instead of being thrown, so callers can go on by the result alone.
  const finish = async (change: Promise<void>, text: string) => {
    try {
      await change;
      dispatch(showSnackbar({ text }));
      return true;
    } catch (error) {
      dispatch(showSnackbar({ text: error instanceof Error ? error.message : String(error) }));
      return false;
    }
  };
  const save = () =>
    finish(setAutologinCredentials(username, password), 'Credentials are saved into keychain');
  const remove = async () => {
    // The fields are emptied after a successful deletion only; otherwise they still show what may
    // be stored.
    if (await finish(deleteAutologinCredentials(), 'Credentials are reset')) setCredentials(none);
  };

  return (
    <>
      <BaseTextInput
        placeholder="User ID"
        value={username}
        onChangeText={(text) => setCredentials({ ...credentials, username: text })}
        autoCapitalize="none"
        autoCorrect={false}
        style={styles.input}
      />
      <BaseTextInput
        placeholder="Password"
        value={password}
        onChangeText={(text) => setCredentials({ ...credentials, password: text })}
        secureTextEntry
        style={styles.input}
      />
      <PrimaryButton text="Save" onPress={save} />
      <SecondaryButton text="Delete" onPress={remove} />
    </>
  );
}
