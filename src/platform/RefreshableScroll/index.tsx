import type { ComponentProps } from 'react';
import { ScrollView } from 'react-native';
import { type TScrollOptions, useScrollProps } from './useScrollProps';

export { type TScrollOptions, useScrollProps };

/** A scroll view that can be refreshed and tells when it has come to rest. */
export function RefreshableScroll({
  onRefresh,
  isRefreshing,
  onScroll,
  onScrollEnd,
  ...props
}: ComponentProps<typeof ScrollView> & TScrollOptions) {
  const scrollProps = useScrollProps({ onRefresh, isRefreshing, onScroll, onScrollEnd });
  return <ScrollView {...props} {...scrollProps} />;
}
