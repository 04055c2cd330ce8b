/*
 * Shows one standard as an expandable item, with title and actions in the header and the pick list
 * inside. The outer component reads the record by id and draws nothing while there is none; the
 * inner one holds the hooks that need a record. Opening is reported upwards through `onOpened`,
 * and focus comes down as a `successor` object. A closure warning stands above the item when the
 * standard calls for one.
 */
import { type ComponentRef, memo, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { ExpandedItem } from '@/components/accordion/ExpandedGroup';
import { useSelected } from '@/components/hooks/useSelected';
import { translate } from '@/i18n/translate';
import { giveFocus } from '@/platform/screenFocus';
import { FORM_COLUMN } from '@/theme/metrics';
import { EScoring } from '../../Visits/standards';
import { EClosureType } from '../constants';
import { selectHasSelectedPicklistWithScoring, selectStandardById } from '../selectors';
import type { TStandard } from '../types';
import { EmergencyClosureWarning } from './EmergencyClosureWarning';
import { PickList } from './PickList';
import { StandardActions, StandardTitle } from './StandardHeader';

type TVisit = { visitId: number; visitTypeName: string };

type TProps = TVisit & {
  standardId: number;
  /** Its answers have opened, and have got their place. */
  onOpened: (standardId: number) => void;
  /** Each new one gives it the focus. */
  successor?: object;
};

/** One standard, which opens to show its answers. It reads its own record: an answer draws one row. */
export const StandardRow = memo(function StandardRow({ standardId, ...rest }: TProps) {
  const standard = useSelected(selectStandardById, standardId);
  // The list puts another standard into a row that has gone: that one begins afresh.
  return standard ? <Row key={standardId} standard={standard} {...rest} /> : null;
});

function Row({
  visitId,
  visitTypeName,
  standard,
  onOpened,
  successor,
}: Omit<TProps, 'standardId'> & { standard: TStandard }) {
  const { id, categoryId, closureDecision, closureType } = standard;
  // Asks whether this standard has a selected answer with the scoring `EScoring.R`, so the warning
  // follows the answers as they change.
  const hasRisk = useSelected(
    selectHasSelectedPicklistWithScoring,
    { visitId, categoryId, standardId: id },
    EScoring.R,
  );
  const header = useRef<ComponentRef<typeof View>>(null);
  // Depends on the object's identity, not its content: a new successor that names the same
  // standard gives the focus again, while a render with the same object does not.
  useEffect(() => {
    if (successor && header.current) giveFocus(header.current);
  }, [successor]);
  // Both are needed: a closure decision on the standard, and a selected answer that scores as a
  // risk. This also drops the item's top border, since the warning then sits directly above it.
  const mayCloseRestaurant = Boolean(closureDecision) && hasRisk;
  return (
    <View style={FORM_COLUMN}>
      {mayCloseRestaurant && <ClosureWarning isIHH={closureType === EClosureType.IHH} />}
      <ExpandedItem
        ref={header}
        id={id}
        hideTopBorder={mayCloseRestaurant}
        onExpandCallback={() => onOpened(id)}
        expandHeader={
          <StandardTitle visitId={visitId} visitTypeName={visitTypeName} standard={standard} />
        }
        headerActions={
          <StandardActions visitId={visitId} visitTypeName={visitTypeName} standard={standard} />
        }
      >
        <PickList visitId={visitId} standard={standard} />
      </ExpandedItem>
    </View>
  );
}

function ClosureWarning({ isIHH }: { isIHH: boolean }) {
  // For IHH the content key becomes `mobile.coach.audit.emergency-closure.warning.IHH.content`;
  // otherwise the `.IHH` part is left out. Both variants need a `.content` and a `.link` text.
  const key = `mobile.coach.audit.emergency-closure.warning${isIHH ? '.IHH' : ''}`;
  return (
    <EmergencyClosureWarning
      content={translate(`${key}.content`)}
      linkText={translate(`${key}.link`)}
      isIHH={isIHH}
    />
  );
}
