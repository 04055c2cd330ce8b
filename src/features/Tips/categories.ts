import { translate } from '@/i18n/translate';
import { tipCategoryTitles } from './constants';
import type { TTipCategory } from './types';

/** That of the app's part that it is about, in the app's own words; else the wiki's. */
export function titleOfCategory(category?: Pick<TTipCategory, 'id' | 'title'>) {
  const key = category && tipCategoryTitles[category.id];
  return key ? translate(key) : (category?.title ?? '');
}
