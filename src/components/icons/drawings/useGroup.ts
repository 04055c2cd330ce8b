import type { TGroup } from './catalogue';
import type { TDrawings } from './kit';

/**
 * A group's drawings. On phones they lie in the app's one script, and run when the first of them is
 * shown; on the web they come in a script of their own, so there they can be missing for a moment.
 */
export const useGroup = (group?: TGroup): TDrawings | undefined => {
  switch (group) {
    case 'symbols':
      return require('./symbols').drawings;
    case 'brands':
      return require('./brands').drawings;
    case 'pictures':
      return require('./pictures').drawings;
    default:
      return undefined;
  }
};
