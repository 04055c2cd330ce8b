import { type ComponentType, useEffect, useState } from 'react';
import { loadCode, loadCodeAhead } from '@/platform/codeLoading';

const noop = () => {};

type TScript<Props> = { load: () => Promise<ComponentType<Props>>; loaded?: ComponentType<Props> };

function Loaded<Props extends object>({ of, props }: { of: TScript<Props>; props: Props }) {
  const [Screen, setScreen] = useState(() => of.loaded);
  useEffect(() => {
    if (Screen) return;
    loadCode(of.load).then(
      (component) => setScreen(() => component),
      // Thrown while drawing, it reaches those who know what to do about a broken screen.
      (error) =>
        setScreen(() => {
          throw error;
        }),
    );
  }, [Screen, of]);
  return Screen ? <Screen {...props} /> : null;
}

/**
 * A screen whose code is loaded when it is first opened, so that the start carries only what it
 * shows. Nothing shows for the moment that this takes; React's own `lazy` would make it a third of
 * a second at least. `prepare` loads the screen when it is about to be opened.
 */
export function lazyScreen<Props extends object>(getScreen: () => Promise<ComponentType<Props>>) {
  const script: TScript<Props> = {
    load: async () => {
      script.loaded ??= await getScreen();
      return script.loaded;
    },
  };
  loadCodeAhead(script.load);
  return Object.assign((props: Props) => <Loaded of={script} props={props} />, {
    // What fails now is tried again when the screen is opened.
    prepare: () => script.load().then(noop, noop),
  });
}
