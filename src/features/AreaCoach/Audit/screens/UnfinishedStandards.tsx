import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { ExpandedGroup } from '@/components/accordion/ExpandedGroup';
import { AppIcons } from '@/components/icons/AssetsManager';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { StandardList } from '../components/StandardList';
import type { TUnfinishedParams } from '../navigation';
import { selectUnfinishedStandards } from '../selectors';

type TState = Parameters<typeof selectUnfinishedStandards>[0];

/** All that is left to do in a visit. What is done here leaves the list at once. */
export function UnfinishedStandards() {
  const { visitId, visitTypeName } =
    useRoute<RouteProp<{ LIST: TUnfinishedParams }, 'LIST'>>().params;
  const standardIds = useSelector(
    (state: TState) => selectUnfinishedStandards(state, visitId),
    shallowEqual,
  );
  if (standardIds.length === 0) {
    return (
      <EmptyScreenList
        icon={AppIcons.LogoSuccess}
        iconWidth={192}
        iconHeight={192}
        title={translate('mobile.checklists.empty.title')}
        subtitle={translate('mobile.coach.audit.summary.noStandardsUnfinished')}
        containerStyle={styles.empty}
      />
    );
  }
  return (
    <View style={styles.screen}>
      <ExpandedGroup>
        <StandardList standardIds={standardIds} visitId={visitId} visitTypeName={visitTypeName} />
      </ExpandedGroup>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.gray100 },
  empty: { justifyContent: 'center', paddingTop: 0 },
});
