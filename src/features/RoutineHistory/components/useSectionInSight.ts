import type { FlashListRef } from '@shopify/flash-list';
import { useRef, useState } from 'react';
import { useScrollProps } from '@/platform/RefreshableScroll';

/** So little of a section at the top of the list doesn't count: a jump isn't exact to the point. */
const SLIVER = 48;

/** So long, in ms, a slow device may measure rows after a jump. Screen readers go on without a hand. */
const SETTLING_TIME = 3000;

/** Keeps the section picker and a list of all sections' questions together. */
export function useSectionInSight<Row extends { sectionIndex: number }>(rows: readonly Row[]) {
  const list = useRef<FlashListRef<Row>>(null);
  /** The section that was gone to, until the user goes on from there. */
  const goal = useRef<{ section: number; until: number }>(undefined);
  const [selectedIndex, setSelectedIndex] = useState(0);

  /** The rows around it are measured only once it is there, and push it away. */
  const stayAtGoal = () => {
    if (!goal.current || !list.current || performance.now() > goal.current.until) return;
    const { section } = goal.current;
    const layout = list.current.getLayout(rows.findIndex((row) => row.sectionIndex === section));
    if (!layout) return;
    const offset = layout.y + list.current.getFirstItemOffset();
    list.current.scrollToOffset({ offset, animated: false });
  };
  const goTo = (section: number) => {
    setSelectedIndex(section);
    goal.current = { section, until: performance.now() + SETTLING_TIME };
    stayAtGoal();
  };
  const follow = () => {
    if (!list.current) return;
    const { startIndex, endIndex } = list.current.computeVisibleIndices();
    const line =
      list.current.getAbsoluteLastScrollOffset() - list.current.getFirstItemOffset() + SLIVER;
    const isSliver = (index: number) => {
      const { y = line, height = 0 } = list.current?.getLayout(index) ?? {};
      return y + height < line;
    };
    let topIndex = startIndex;
    while (topIndex < endIndex && isSliver(topIndex)) topIndex += 1;
    const [first = 0, last = 0] = [topIndex, endIndex].map((index) => rows[index]?.sectionIndex);
    // Several short sections can be in sight at the end of the list: the chosen one stays.
    const isAtEnd = endIndex === rows.length - 1;
    setSelectedIndex((now) => (isAtEnd && now >= first && now <= last ? now : first));
  };
  const scrollProps = useScrollProps({
    onScrollEnd: follow,
    onHand: () => {
      goal.current = undefined;
    },
  });
  const listProps = { ...scrollProps, ref: list, onCommitLayoutEffect: stayAtGoal };
  return { listProps, selectedIndex, goTo };
}
