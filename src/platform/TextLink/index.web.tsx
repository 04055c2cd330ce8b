import type { SyntheticEvent } from 'react';
import type { TextLink as native } from './index';

/** A card around the text would take the press, too. */
const keep = (event: SyntheticEvent) => event.stopPropagation();

/** The browser's own, so that it can be reached and opened in all ways that people know. */
export const TextLink: typeof native = ({ url, color, children }) => (
  <a
    href={url}
    target="_blank"
    rel="noopener noreferrer"
    onClick={keep}
    onKeyDown={keep}
    style={{ color, textDecoration: 'none' }}
  >
    {children}
  </a>
);
