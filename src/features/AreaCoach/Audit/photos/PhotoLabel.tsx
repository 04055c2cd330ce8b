import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { useSettledChange } from '@/components/hooks/useSettledChange';
import { MultilineTextInput } from '@/components/inputs/MultilineTextInput';
import { translate } from '@/i18n/translate';
import { setAuditPhotoLabel } from '../actions';
import type { TPhotosPlace } from '../navigation';

const MAX_LENGTH = 80;
/** A label counts once nothing has been typed for so long. */
const PAUSE = 750;

type TProps = {
  place: TPhotosPlace;
  photoId: number | string;
  localUrl: string;
  photoLabel?: string;
  editable: boolean;
};

/** Says what a photo shows. It can be typed while the photo is still on its way. */
export function PhotoLabel({ place, photoId, localUrl, photoLabel = '', editable }: TProps) {
  const dispatch = useDispatch();
  const [label, setLabel] = useState(photoLabel);
  const save = useSettledChange((typed: string) => {
    dispatch(setAuditPhotoLabel({ photoLabel: typed }, { ...place, photoId, localUrl }));
  }, PAUSE);
  const name = translate('mobile.coach.visit.picklist.addPhotoLabel');
  return (
    <MultilineTextInput
      accessibilityLabel={name}
      placeholder={name}
      value={label}
      onChangeText={(typed) => {
        setLabel(typed);
        save(typed);
      }}
      multiline={false}
      maxLength={MAX_LENGTH}
      showCounter
      editable={editable}
    />
  );
}
