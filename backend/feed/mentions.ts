import { Refusal } from '../http.ts';
import type { Mentions } from './schemas.ts';

/** Puts a tag where each mentioned name stands. The places must be right: nobody may be misquoted. */
export function placeMentions(text: string, mentions: Mentions = []): string {
  let placed = '';
  let end = 0;
  for (const { name, velmoraId, coords } of mentions.toSorted(
    (one, other) => one.coords[0] - other.coords[0],
  )) {
    if (coords[0] < end || text.slice(...coords) !== name) {
      throw new Refusal(422, `“${name}” doesn’t stand at ${coords.join(' to ')} of the text.`);
    }
    placed += `${text.slice(end, coords[0])}<mention id="${velmoraId}" title="${name}"/>`;
    end = coords[1];
  }
  return placed + text.slice(end);
}
