import { extractLanguageCode } from '@/i18n/locales';
import { translationManager } from '@/i18n/translationManager';
import { answerOf } from '@/network/answers';
import { networkManager } from '@/network/networkManager';
import { pathOf } from '@/network/path';
import { tip } from './types';

export const getTipInfo = (tipId: string) =>
  answerOf(
    tip,
    networkManager.get(pathOf`/v1/wiki/content/tip/${tipId}`, {
      locale: extractLanguageCode(translationManager.getCurrentLocale()),
      depth: 2,
    }),
  );
