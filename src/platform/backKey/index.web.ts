import { pressBackKey } from './stack';

export { useBackKey } from './stack';

/** Escape stands for the back key. */
document.addEventListener('keydown', (event) => {
  if (event.key === 'Escape' && !event.defaultPrevented && pressBackKey()) event.preventDefault();
});
