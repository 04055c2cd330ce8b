/**
 * What the back end won't have as it is. It stays with its visit, but doesn't go out again by itself:
 * only when it has changed, when somebody asks for it, or after a restart.
 */
const refused = new Set<string>();

const keyOf = (visitId: number, what: unknown) => `${visitId}/${JSON.stringify(what)}`;

export const noteRefusal = (visitId: number, what: unknown) => refused.add(keyOf(visitId, what));

export const isRefused = (visitId: number, what: unknown) => refused.has(keyOf(visitId, what));

/** All that was refused of a visit, or of all, may be tried again. */
export function forgetRefusals(visitId?: number) {
  for (const key of refused) {
    if (visitId === undefined || key.startsWith(`${visitId}/`)) refused.delete(key);
  }
}
