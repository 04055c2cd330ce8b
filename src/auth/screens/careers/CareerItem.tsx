/*
 * Draws one posting as a list row that hands its url to onOpen when pressed.
 */
import { memo } from 'react';
import { FlatListSelectItem } from '@/components/FlatListSelectItem';
import type { TPosting } from './api';

/**
 * Counted after the tags are gone. The dots follow even a short text: a paragraph holding Cook
 * becomes 'Cook...'.
 */
const SUMMARY_LENGTH = 70;

/** The beginning of a text in HTML. */
export const summarize = (html: string) =>
  `${html.replace(/<[^>]*>/g, '').slice(0, SUMMARY_LENGTH)}...`;

type TProps = { posting: TPosting; onOpen: (url: string) => void };

export const CareerItem = memo(function CareerItem({ posting, onOpen }: TProps) {
  return (
    <FlatListSelectItem
      itemCode={posting.positionType}
      title={posting.locationName}
      subTitle={summarize(posting.description)}
      concept={posting.internalOrExternal}
      onPress={() => onOpen(posting.url)}
    />
  );
});
