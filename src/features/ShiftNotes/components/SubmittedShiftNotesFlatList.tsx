/*
 * Sorts notes by their time and gives each to SubmittedShiftNote. It sorts a copy, as `sort` would
 * reorder the caller's array. Callers may replace the keys and the separator, since `list` is
 * spread after them, but not the data or the rows.
 */
import type { ComponentProps } from 'react';
import { FlatList } from 'react-native';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import type { TSubmittedShiftNote } from '../types';
import { SubmittedShiftNote } from './SubmittedShiftNote';

type TProps = Omit<ComponentProps<typeof FlatList<TSubmittedShiftNote>>, 'data' | 'renderItem'> &
  Omit<ComponentProps<typeof SubmittedShiftNote>, 'note'> & {
    data: readonly TSubmittedShiftNote[];
  };

/** A note that says nothing of its time comes last. */
const timeOf = ({ submittedTimestamp = '' }: TSubmittedShiftNote) =>
  Date.parse(submittedTimestamp) || 0;

/**
 * Declared outside the list so that its identity stays the same; one made in each render would be
 * mounted anew.
 */
const Line = () => <ListItemSeparator hasPaddingHorizontal={false} />;

/** The notes in the lines of a routine, newest first. */
export const SubmittedShiftNotesFlatList = ({
  data,
  onRemove,
  photoPreviewerBackButtonText,
  ...list
}: TProps) => (
  <FlatList
    keyExtractor={({ id }) => String(id)}
    ItemSeparatorComponent={Line}
    {...list}
    data={[...data].sort((one, other) => timeOf(other) - timeOf(one))}
    renderItem={({ item }) => (
      <SubmittedShiftNote
        note={item}
        onRemove={onRemove}
        photoPreviewerBackButtonText={photoPreviewerBackButtonText}
      />
    )}
  />
);
