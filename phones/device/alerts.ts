/*
 * Plays the system's dialogs for both platforms. Either native module turns what the app asks for
 * into one open dialog, whose buttons are kept by their text, and press answers it through the
 * callback that platform expects. Opening the settings is merely counted.
 */
import type { Facility } from './native.ts';

type Alert = { title?: string; message?: string; buttons: Map<string, () => void> };
type AndroidAlert = Record<'title' | 'message', string> &
  Partial<Record<keyof typeof ANDROID_BUTTONS, string>>;
type AppleAlert = { title?: string; message?: string; buttons?: Record<string, string>[] };

const ANDROID_BUTTONS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };
const CLICKED = 'buttonClicked';

/** The system's own dialogs, and its settings. */
export function createAlerts() {
  // Holds one dialog: a new one takes the place of an unanswered one, whose callbacks then never
  // run.
  let open: Alert | undefined;
  let settingsOpened = 0;
  const openSettings = async () => {
    settingsOpened += 1;
  };

  const facility: Facility = {
    modules: {
      DialogManagerAndroid: {
        getConstants: () => ({
          ...ANDROID_BUTTONS,
          buttonClicked: CLICKED,
          dismissed: 'dismissed',
        }),
        showAlert(
          { title, message, ...texts }: AndroidAlert,
          _onError: unknown,
          onAction: (action: string, button: number) => void,
        ) {
          const buttons = new Map<string, () => void>();
          // A buttonPositive of "OK" becomes the entry "OK", which calls onAction('buttonClicked',
          // -1). Buttons without a text are left out.
          for (const [name, key] of Object.entries(ANDROID_BUTTONS)) {
            const text = Object(texts)[name];
            if (text) buttons.set(text, () => onAction(CLICKED, key));
          }
          open = { title, message, buttons };
        },
      },
      AlertManager: {
        alertWithArgs({ title, message, buttons = [] }: AppleAlert, onPress: (id: string) => void) {
          // Here each button maps its id to its text: { 1: 'OK' } makes "OK" call onPress('1').
          const pairs = buttons.flatMap((button) => Object.entries(button));
          open = {
            title,
            message,
            buttons: new Map(pairs.map(([id, text]) => [text, () => onPress(id)])),
          };
        },
      },
      IntentAndroid: { openSettings },
      LinkingManager: { openSettings },
    },
  };
  return {
    facility,
    /** Presses a button of the dialog that lies over the app, if there is one. */
    press(text: string) {
      const act = open?.buttons.get(text);
      if (!act) return false;
      // Cleared before the callback runs, since that may open the next dialog, which clearing
      // afterwards would lose.
      open = undefined;
      act();
      return true;
    },
    settingsOpened: () => settingsOpened,
  };
}
