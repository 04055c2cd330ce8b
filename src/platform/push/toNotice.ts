import { randomUUID } from '@/platform/random';
import type { TNotice, TPushData } from './types';

/** How a message is shown that brings only data. */
export function toNotice(data: TPushData): TNotice {
  const textOf = (name: string) => {
    const value = data[name];
    return typeof value === 'string' && value ? value : undefined;
  };
  return {
    id: textOf('id') ?? randomUUID(),
    title: textOf('title'),
    body: textOf('message') ?? textOf('body'),
    subtitle: textOf('subtitle'),
    image: textOf('image'),
    isUrgent: data.priority === 'high',
    channelId: textOf('android_channel_id'),
    color: textOf('color'),
    data,
  };
}
