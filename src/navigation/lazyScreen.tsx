import { type ComponentType, lazy, type ReactElement, Suspense } from 'react';
import { loadCode, loadCodeAhead } from '@/platform/codeLoading';

/**
 * A screen whose code is loaded when it is first opened, so that the start carries only what it
 * shows. Its navigator takes `screenLayout` below.
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  loadCodeAhead(load);
  return lazy(async () => ({ default: await loadCode(load) }));
}

/** The layout of a navigator with such screens: nothing shows for the moment that loading takes. */
export const screenLayout = ({ children }: { children: ReactElement }) => (
  <Suspense fallback={null}>{children}</Suspense>
);
