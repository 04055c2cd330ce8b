/*
 * Lets the user choose one badge from tabs of categories and keeps the choice in the draft. The
 * selector asks for the categories, Categories opens the tab that holds the chosen badge, and the
 * grid on show sends each press to the store. Both read the chosen id from there, so one dispatch
 * updates them together. If no category holds that id, the grid on show chooses its own first
 * badge.
 */
import { useIsFocused } from '@react-navigation/native';
import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useRequest } from '@/components/hooks/useRequest';
import { AwardBadgeImage } from '@/components/images/AwardBadgeImage';
import { Loaded } from '@/components/status/Loaded';
import { CardTabs } from '@/components/tabs/CardTabs';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { logClick } from '@/utils/analytics';
import { awardBadgesFetch } from '../../actions';
import { EActivityFeedEventLogger } from '../../constants';
import { setSelectedAwardBadge } from '../../draft/actions';
import { selectSelectedAwardBadge } from '../../draft/selectors';
import { selectAwardBadgesCategories } from '../../selectors';
import type { TAwardBadge, TAwardBadgeCategory } from '../../types';

/**
 * False for an empty list, and also when nothing is chosen yet.
 */
const isAmong = (badges: readonly TAwardBadge[], badgeId?: TAwardBadge['id']) =>
  badges.some(({ id }) => id === badgeId);

type TGridProps = TAwardBadgeCategory & {
  /** Nothing is chosen yet, or what is offered no more: a recognition always has a badge. */
  isFirst: boolean;
};

/** The badges of one kind. */
function AwardBadgesGrid({ name, badges, isFirst }: TGridProps) {
  const dispatch = useDispatch();
  const chosen = useSelector(selectSelectedAwardBadge);
  // A composer that is being left chooses nothing any more.
  const isFocused = useIsFocused();
  // An empty category has no first badge, so this stays undefined and nothing is chosen.
  const substitute = isFocused && isFirst ? badges[0] : undefined;
  // The store can't be changed while rendering, so the choice waits for the effect. Once it is
  // stored, Categories finds the badge, isFirst turns false and the substitute is undefined again,
  // which ends the round after one dispatch.
  useEffect(() => {
    if (substitute) dispatch(setSelectedAwardBadge(substitute));
  }, [dispatch, substitute]);

  return (
    <View role="radiogroup" accessibilityLabel={name} style={styles.grid}>
      {badges.map((badge) => {
        const isChosen = badge.id === chosen;
        return (
          <PressableOpacity
            key={badge.id}
            role="radio"
            aria-checked={isChosen}
            accessibilityLabel={badge.title}
            activeOpacity={1}
            onPress={() => {
              dispatch(setSelectedAwardBadge(badge));
              logClick({ where: EActivityFeedEventLogger.BADGE });
            }}
            style={[styles.tile, isChosen && styles.chosenTile]}
          >
            <AwardBadgeImage iconUrl={badge.iconUrl} />
            <BaseText style={styles.title}>{badge.title}</BaseText>
          </PressableOpacity>
        );
      })}
    </View>
  );
}

function Categories({ categories }: { categories: readonly TAwardBadgeCategory[] }) {
  // Keyed by position, two categories called "Team" give 0 and 1; keyed by name, one would replace
  // the other. Number-like keys also keep the order of the list.
  const chosen = useSelector(selectSelectedAwardBadge);
  // Two kinds may have the same name.
  const tabs = Object.fromEntries(categories.map(({ name }, index) => [index, name]));
  // Is -1 when the chosen badge is in none of them: the first tab opens then, and the grid is told
  // to choose.
  const first = categories.findIndex(({ badges }) => isAmong(badges, chosen));
  return (
    <CardTabs tabs={tabs} initialTab={String(Math.max(first, 0))}>
      {(shown) => {
        // Can be undefined if the list has become shorter than the tab's number, and then nothing
        // is drawn.
        const category = categories[Number(shown)];
        return category && <AwardBadgesGrid key={shown} {...category} isFirst={first < 0} />;
      }}
    </CardTabs>
  );
}

/** What a recognition is given for. It isn't drawn again while a note is typed. */
export const AwardBadgesSelector = memo(function AwardBadgesSelector() {
  // With no props to change, memo shields this from its parent's renders; only its own hooks can
  // draw it again.
  const request = useRequest(awardBadgesFetch);
  return (
    <View style={styles.section}>
      <Loaded {...request} data={useSelector(selectAwardBadgesCategories)} onlyMissing>
        {(categories) => categories.length > 0 && <Categories categories={categories} />}
      </Loaded>
    </View>
  );
});

/**
 * Three tiles of 31% take 93% of the row, which leaves 7% for two gaps of 8. That is enough from a
 * width of about 229 upwards, and a fourth tile can't fit.
 */
const styles = StyleSheet.create({
  section: {
    paddingVertical: 16,
    paddingHorizontal: GRID_OFFSET_HORIZONTAL,
    backgroundColor: colors.white,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 16 },
  // Three in a row, with the gaps between them.
  tile: {
    alignItems: 'center',
    gap: 4,
    width: '31%',
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.gray200,
  },
  chosenTile: { borderColor: colors.primary500 },
  title: { ...fonts.REGULAR_12_20, textAlign: 'center', textTransform: 'uppercase' },
});
