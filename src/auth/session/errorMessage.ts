import { translate } from '@/i18n/translate';

const MARKER = 'DrovBotError:';

/**
 * Why the login page refuses a user: after a marker it names one of the app's own texts, otherwise
 * it says so itself, in square brackets.
 */
export function transformAuthErrorMessage(errorText: string): string {
  const [ownWords = '', named] = errorText.split(MARKER);
  const text = named === undefined ? /\[(.*?)\]/s.exec(ownWords)?.[1] : textOfKey(named);
  return text ?? translate('mobile.login.error.description');
}

function textOfKey(named: string) {
  try {
    const { messageKey } = JSON.parse(/\{.*?\}/s.exec(named)?.[0] ?? '');
    return typeof messageKey === 'string' ? translate(messageKey) : undefined;
  } catch {
    return undefined;
  }
}
