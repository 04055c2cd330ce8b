import { useState } from 'react';
import { View } from 'react-native';
import { SectionHeader } from '@/components/status/SectionHeader';
import { translate } from '@/i18n/translate';
import { canBeExpanded } from '../observations';
import type { TOpportunityTask } from '../types';
import { TaskItem } from './TaskItem';

type TProps = {
  storeId: number;
  opportunityId: number;
  tasks: readonly TOpportunityTask[];
  /** The restaurant may still choose something else to work on. */
  isPreview: boolean;
  isHistory: boolean;
};

/**
 * What to do about it. One task is open: the one that was pressed or, once that is done, the next. The last
 * one stays open with its verdict.
 */
export function Tasks({ tasks, isPreview, isHistory, ...about }: TProps) {
  const [pressed, setPressed] = useState<TOpportunityTask>();
  const canOpen = (task: TOpportunityTask) => isHistory || canBeExpanded(task, tasks);
  const isStillMeant = tasks.some(
    ({ id, completed }) => id === pressed?.id && completed === pressed.completed,
  );
  const [lastId, setLastId] = useState<number>();
  const open = isStillMeant
    ? pressed
    : (tasks.find((task) => !task.completed && canOpen(task)) ??
      tasks.find(({ id }) => id === lastId));
  if (open && open.id !== lastId) setLastId(open.id);
  return (
    <View>
      <SectionHeader title={translate('mobile.opportunities.details.tasksTitle')} />
      {tasks.map((task) => (
        <TaskItem
          {...about}
          key={task.id}
          task={task}
          isExpanded={task.id === open?.id}
          isPreview={isPreview}
          isHistory={isHistory}
          onPress={!isPreview && canOpen(task) ? () => setPressed(task) : undefined}
        />
      ))}
    </View>
  );
}
