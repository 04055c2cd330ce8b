import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { ExpandedGroup } from '@/components/accordion/ExpandedGroup';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { LoadFailed } from '@/components/status/LoadFailed';
import { translate } from '@/i18n/translate';
import { giveFocus } from '@/platform/screenFocus';
import { colors } from '@/theme/colors';
import { fetchActiveVisit } from '../actions';
import { Completion } from '../components/Completion';
import { StandardList, type TSuccessor } from '../components/StandardList';
import type { TUnfinishedParams } from '../navigation';
import { selectUnfinishedStandards, selectVisitInfoById, selectVisitProgress } from '../selectors';

type TState = Parameters<typeof selectUnfinishedStandards>[0];

/** The standard that has taken the place of one that is done: whoever was there goes on with it. */
function useSuccessor(standardIds: readonly number[]) {
  const [earlier, setEarlier] = useState(standardIds);
  const [successor, setSuccessor] = useState<TSuccessor>();
  if (standardIds !== earlier) {
    setEarlier(standardIds);
    const place = earlier.findIndex((id) => !standardIds.includes(id));
    const standardId = standardIds[place] ?? standardIds.at(-1);
    if (place >= 0 && standardId !== undefined) setSuccessor({ standardId });
  }
  return successor;
}

/** Says that nothing is left, and leads on. */
function AllDone({ visitId, visitTypeName, isNews }: TUnfinishedParams & { isNews: boolean }) {
  const { store, location, visitLevel } = useSelected(selectVisitInfoById, visitId) ?? {};
  // Not of a visit whose summary led here. One that is finished here can be so again.
  const [wasFinished] = useState(Boolean(useSelected(selectVisitProgress, visitId)?.finishedAt));
  const panel = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    if (isNews && panel.current) giveFocus(panel.current);
  }, [isNews]);
  return (
    <View style={styles.screen}>
      <View ref={panel} style={styles.panel}>
        <EmptyScreenList
          icon={AppIcons.LogoSuccess}
          iconWidth={192}
          iconHeight={192}
          title={translate('mobile.checklists.empty.title')}
          subtitle={translate('mobile.coach.audit.summary.noStandardsUnfinished')}
          containerStyle={styles.empty}
        />
      </View>
      {!wasFinished && (
        <Completion
          visitId={visitId}
          visitTypeName={visitTypeName}
          corvelNumber={store?.corvelNumber}
          visitLevel={visitLevel}
          countryIsoCode={location?.countryIsoCode}
        />
      )}
    </View>
  );
}

/** All that is left to do in a visit. What is done here leaves the list at once. */
export function UnfinishedStandards() {
  const { visitId, visitTypeName } =
    useRoute<RouteProp<{ LIST: TUnfinishedParams }, 'LIST'>>().params;
  const standardIds = useSelector(
    (state: TState) => selectUnfinishedStandards(state, visitId),
    shallowEqual,
  );
  const dispatch = useDispatch();
  const isPartial = useSelected(selectVisitInfoById, visitId)?.isPartial;
  const [first] = useState(standardIds);
  const successor = useSuccessor(standardIds);
  // What is done from the photos is gone on with only after the way back.
  const isFocused = useIsFocused();
  if (standardIds.length === 0 && isPartial) {
    return (
      <LoadFailed
        title={translate('mobile.coach.audit.errors.formIsPartial')}
        onRetry={() => dispatch(fetchActiveVisit(undefined, { visitId }))}
      />
    );
  }
  if (standardIds.length === 0) {
    return <AllDone visitId={visitId} visitTypeName={visitTypeName} isNews={first.length > 0} />;
  }
  return (
    <View style={styles.screen}>
      <ExpandedGroup>
        <StandardList
          standardIds={standardIds}
          visitId={visitId}
          visitTypeName={visitTypeName}
          successor={isFocused ? successor : undefined}
        />
      </ExpandedGroup>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  panel: { flex: 1 },
  empty: { justifyContent: 'center', paddingTop: 0 },
});
