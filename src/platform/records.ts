/** How much is kept of each kind; the oldest goes first. */
const LIMIT = 500;

type TParams = Record<string, unknown>;

/**
 * What the app would have reported to services that a browser and tests don't have. Tests read it
 * here, or in a page as `appRecords`.
 */
export const records = {
  screenViews: [] as { screenClass: string; screenName: string }[],
  events: [] as { name: string; params?: TParams }[],
  userProperties: {} as Record<string, string>,
  breadcrumbs: [] as { message?: string; category?: string; level?: string; data?: unknown }[],
  exceptions: [] as { message: string; stack?: string; context?: unknown; state?: unknown }[],
  tags: {} as Record<string, string>,
  requests: [] as { url: string; method: string; status?: number; milliseconds: number }[],
};

export function record<Entry>(list: Entry[], entry: Entry) {
  list.push(entry);
  if (list.length > LIMIT) list.shift();
}

export function clearRecords() {
  for (const kind of Object.values(records)) {
    if (Array.isArray(kind)) kind.length = 0;
    else for (const name of Object.keys(kind)) delete kind[name];
  }
}

Object.assign(globalThis, { appRecords: records });
