/*
 * Keeps a queue of alerts in the module and draws the first of them over the app. `showAlert`
 * appends to the queue, even while no `AlertHost` is mounted, and tells the listeners, through
 * which a mounted host reads the first alert again. A button or the back key answers it through
 * `press`, which takes it off the queue and so brings up the next.
 */
import { useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useBackKey } from '@/platform/backKey';
import { FocusScope } from '@/platform/FocusScope';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { unlessLeftOver } from '@/utils/taps';
import type { showAlert as nativeShowAlert, TAlertButton } from './index';

type TAlert = { id: number; title: string; message?: string; buttons: TAlertButton[] };

/** Both are read out when the alert comes. */
const TITLE_ID = 'alertTitle';
const MESSAGE_ID = 'alertMessage';

/** The first is on screen, the others wait for it to close. */
let alerts: readonly TAlert[] = [];
/**
 * Goes up with each alert and is never reset, so that no two share an id.
 */
let count = 0;
const listeners = new Set<() => void>();

/**
 * Both adding and removing go through here, or the host would not hear of it. An alert added
 * behind another leaves the first one the same object, so the host isn't drawn anew.
 */
function change(next: readonly TAlert[]) {
  alerts = next;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export const showAlert: typeof nativeShowAlert = (title, message, buttons) => {
  count += 1;
  // An empty list of buttons counts as none: either way there is an "OK" to press.
  change([
    ...alerts,
    { id: count, title, message, buttons: buttons?.length ? buttons : [{ text: 'OK' }] },
  ]);
};

/**
 * The alert goes before its handler runs, so a handler that throws can't leave it in the queue.
 * With A and B waiting, B is already first when A's handler is called.
 */
function press(button: TAlertButton | undefined) {
  change(alerts.slice(1));
  button?.onPress?.();
}

export function AlertHost() {
  const alert = useSyncExternalStore(subscribe, () => alerts[0]);
  useBackKey(() => {
    // Without a button of this style, the alert closes and no handler runs.
    press(alert?.buttons.find(({ style }) => style === 'cancel'));
    return true;
  }, alert !== undefined);

  if (!alert) return null;
  // A new key mounts the scope afresh for each alert, even when one follows another at once.
  return (
    <FocusScope key={alert.id} titleId={`${TITLE_ID} ${MESSAGE_ID}`}>
      <View style={styles.backdrop} testID="Alert">
        <View style={styles.card}>
          <Text id={TITLE_ID} style={styles.title}>
            {alert.title}
          </Text>
          {alert.message ? (
            <Text id={MESSAGE_ID} style={styles.message}>
              {alert.message}
            </Text>
          ) : null}
          <View style={styles.buttons}>
            {alert.buttons.map((button) => (
              <Pressable
                key={button.text}
                role="button"
                onPress={unlessLeftOver(() => press(button))}
                style={({ pressed }) => [styles.button, pressed && styles.pressed]}
              >
                <Text style={[styles.buttonText, button.style === 'cancel' && styles.cancelText]}>
                  {button.text}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </FocusScope>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    position: 'absolute',
    inset: 0,
    zIndex: 10000,
    pointerEvents: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: colors.black38,
  },
  card: {
    width: '100%',
    maxWidth: 340,
    paddingTop: 24,
    paddingHorizontal: 24,
    paddingBottom: 12,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  title: fonts.BOLD_18_26,
  message: { ...fonts.REGULAR_14_20, marginTop: 8, color: colors.gray600 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', marginTop: 16 },
  button: { paddingVertical: 12, paddingHorizontal: 12, borderRadius: 8 },
  pressed: { backgroundColor: colors.gray100 },
  buttonText: { ...fonts.MEDIUM_14_20, color: colors.primary500 },
  cancelText: { color: colors.gray500 },
});
