import { pressBackKey } from './stack';

export { useBackKey } from './stack';

/** Escape stands for the back key. A text field would keep its keys to itself: this hears them first. */
document.addEventListener(
  'keydown',
  (event) => {
    if (event.key === 'Escape' && !event.isComposing && pressBackKey()) event.preventDefault();
  },
  { capture: true },
);
