import type { FlashListProps } from '@shopify/flash-list';

/** For a list that uses its rows again: `<FlashList {...listCell} …>`. Phones go by where a row is. */
export const listCell: Pick<
  FlashListProps<unknown>,
  'CellRendererComponent' | 'overrideProps'
> = {};
