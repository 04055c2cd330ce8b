import { type ComponentProps, type ComponentRef, type RefObject, useLayoutEffect } from 'react';
import { View } from 'react-native';
import type { listCell as native } from './index';

type TProps = Omit<ComponentProps<typeof View>, 'ref'> & {
  ref: RefObject<ComponentRef<typeof View> | null>;
  index: number;
};

/** A row that was drawn later may stand further up: the Tab key would lead to it last. */
function Cell({ ref, index, ...view }: TProps) {
  useLayoutEffect(() => {
    const element: unknown = ref.current;
    if (!(element instanceof HTMLElement)) return;
    element.style.setProperty('reading-order', String(index));
    element.parentElement?.style.setProperty('reading-flow', 'source-order');
  }, [ref, index]);
  return <View ref={ref} {...view} />;
}

export const listCell: typeof native = {
  CellRendererComponent: Cell,
  // A screenful at once: by twos, the browser would lay the page out for each pair.
  overrideProps: { initialDrawBatchSize: 10 },
};
