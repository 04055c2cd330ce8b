import { type ComponentType, lazy, Suspense } from 'react';

/**
 * A screen whose code is loaded when it is first opened, so that the start carries only what it
 * shows.
 */
export function lazyScreen<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Loaded = lazy(async () => ({ default: await load() }));

  return function LazyScreen(props: Props) {
    return (
      <Suspense fallback={null}>
        <Loaded {...props} />
      </Suspense>
    );
  };
}
