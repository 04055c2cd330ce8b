import { type RouteProp, useRoute } from '@react-navigation/native';
import { memo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useDebouncedCallback } from 'use-debounce';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useSelected } from '@/components/hooks/useSelected';
import { SearchBar } from '@/components/inputs/SearchBar';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { DEFAULT_DEBOUNCE_WAIT } from '@/utils/time';
import { PicklistTitle } from '../components/PicklistTitle';
import { StandardName } from '../components/StandardName';
import { type EAuditRoutes, MIN_TEXT_LENGTH_FOR_STANDARD_SEARCH } from '../constants';
import type { TAuditParams } from '../navigation';
import { openStandard } from '../openStandard';
import { auditSearch, type TFoundPicklist, type TFoundStandard } from '../search';
import {
  selectAllActiveVisitPicklists,
  selectAllActiveVisitStandards,
  selectAllActiveVisitSubpicklists,
} from '../selectors';

/** Finds a standard by its name, its safety code or its answers, and leads there. */
export function AuditStandardSearch() {
  const { visitId } =
    useRoute<RouteProp<TAuditParams, typeof EAuditRoutes.StandardSearch>>().params;
  const standards = useSelected(selectAllActiveVisitStandards);
  const picklists = useSelected(selectAllActiveVisitPicklists);
  const subPicklists = useSelected(selectAllActiveVisitSubpicklists);
  const [text, setText] = useState('');
  const [results, setResults] = useState<TFoundStandard[]>([]);
  const [isSearching, setIsSearching] = useState(false);

  const search = useDebouncedCallback((wanted: string) => {
    setResults(auditSearch(standards, picklists, subPicklists, wanted));
    setIsSearching(false);
  }, DEFAULT_DEBOUNCE_WAIT);
  const isLongEnough = (typed: string) => typed.length >= MIN_TEXT_LENGTH_FOR_STANDARD_SEARCH;
  const change = (typed: string) => {
    setText(typed);
    if (!isLongEnough(typed)) return;
    setIsSearching(true);
    search(typed);
  };

  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        <SearchBar
          autoFocus
          testID="VisitCreation_SearchBar"
          placeholder={translate('mobile.common.searchPlaceholder')}
          value={text}
          onChangeText={change}
        />
      </View>
      {isLongEnough(text) ? (
        <View style={styles.results}>
          {isSearching ? (
            <LoadingOverlay />
          ) : (
            <FlatList
              data={results}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => <Result visitId={visitId} standard={item} />}
              ListEmptyComponent={
                <BaseText style={styles.none}>{translate('mobile.common.noResults')}</BaseText>
              }
              keyboardShouldPersistTaps="handled"
            />
          )}
        </View>
      ) : (
        <View style={[styles.results, styles.beforeSearch]}>
          <BaseText style={styles.hint}>
            {translate('mobile.coach.audit.standard.searchHintWithSafetyCodeAndSubPicklist')}
          </BaseText>
        </View>
      )}
    </View>
  );
}

type TResultProps = { visitId: number; standard: TFoundStandard };

const Result = memo(function Result({ visitId, standard }: TResultProps) {
  const { picklists = [], picklistIds } = standard;
  return (
    <PressableOpacity onPress={() => openStandard(visitId, standard, picklistIds)}>
      <View style={styles.result}>
        <StandardName {...standard} visitId={visitId} isActive={standard.selected} />
        {picklists.map((picklist) => (
          <FoundPicklist key={picklist.id} picklist={picklist} />
        ))}
      </View>
      <ListItemSeparator hasPaddingHorizontal={false} />
    </PressableOpacity>
  );
});

function FoundPicklist({ picklist }: { picklist: TFoundPicklist }) {
  const { name, selected, subpicklists = [], scoring, scoringValue, bizType } = picklist;
  const look = { scoring, scoringValue, bizType };
  return (
    <View style={styles.picklist}>
      <PicklistTitle {...look} name={name} isSelected={selected} />
      {subpicklists.map((item) => (
        <View key={item.id} style={styles.subPicklist}>
          <PicklistTitle {...look} name={item.name} isSelected={item.selected} showIcon={false} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  bar: { padding: GRID_OFFSET_HORIZONTAL },
  results: { flex: 1 },
  none: { ...fonts.REGULAR_16_24, marginTop: 200, textAlign: 'center' },
  beforeSearch: { backgroundColor: colors.gray100 },
  hint: { ...fonts.REGULAR_14_20, padding: GRID_OFFSET_HORIZONTAL },
  result: { padding: GRID_OFFSET_HORIZONTAL, gap: 8 },
  picklist: {
    padding: 12,
    gap: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  subPicklist: { paddingLeft: 24 },
});
