/*
 * Loads each group of drawings as a script of its own and keeps it in collections that all callers
 * share, so a group that has arrived isn't asked for again. The hook starts a load when its group
 * is shown, and redraws its component through the listeners.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { loadCodeAhead } from '@/platform/codeLoading';
import { GROUP_NAMES, type TGroup } from './catalogue';
import type { TDrawings } from './kit';

const scripts: Record<TGroup, () => Promise<{ drawings: TDrawings }>> = {
  symbols: () => import('./symbols'),
  brands: () => import('./brands'),
  pictures: () => import('./pictures'),
};

const loaded = new Map<TGroup, TDrawings>();
const loading = new Set<TGroup>();
const listeners = new Set<() => void>();

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

const load = async (group: TGroup) => {
  if (loaded.has(group) || loading.has(group)) {
    return;
  }
  loading.add(group);
  try {
    // Stored before the listeners run, since they make the hook read `loaded` again.
    loaded.set(group, (await scripts[group]()).drawings);
    for (const listener of listeners) {
      listener();
    }
  } catch {
    // Without a connection the icon's place stays empty; the next one that is shown tries again.
  } finally {
    // Cleared after a failure too, or the check above would block the next try.
    loading.delete(group);
  }
};

for (const group of GROUP_NAMES) {
  loadCodeAhead(() => load(group));
}

export const useGroup = (group?: TGroup): TDrawings | undefined => {
  useEffect(() => {
    if (group) {
      void load(group);
    }
  }, [group]);
  return useSyncExternalStore(subscribe, () => group && loaded.get(group));
};
