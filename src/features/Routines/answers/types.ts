import type { EChecklistItemInputSources } from '../questions/constants';
import type { TCorrectiveAction } from '../questions/types';
import type { EChecklistItemPropertyContentTypes } from './constants';

/** A filled sheet of corrective actions. */
export type TCorrectiveActionsChange = {
  comment?: string | null;
  imageUrl?: string | null;
  actions: TCorrectiveAction[];
};

/** One change of one question: only the fields that change, and what kind of change it is. */
export type TItemChange = {
  contentType: EChecklistItemPropertyContentTypes[];
  id?: number;
  value?: string | number | null;
  inputSource?: EChecklistItemInputSources;
  notAvailable?: boolean;
  outOfRange?: boolean;
  comment?: string | null;
  correctiveActions?: TCorrectiveActionsChange;
  imageUrl?: string | null;
  imageId?: number | null;
  imageStoragePath?: string | null;
  imageThumbnail?: string | null;
};

/** A question's answer as the back end takes it, and as it waits in the offline queue. */
export type TItemAnswerBody = Omit<
  TItemChange,
  'id' | 'imageStoragePath' | 'imageThumbnail' | 'imageUrl' | 'outOfRange' | 'correctiveActions'
> & {
  id: number;
  type: string;
  imageBase64: string | null;
};
