/*
 * Draws a card for an audit whose visits rate the same set of parts, with one tab for the last
 * visit and one for those before. The caller describes the parts, each with a name and a function
 * that reads its rating from a visit, so the card needs to know nothing of a visit but its date.
 * Texts are found by the audit and the part's name. Both tabs go through the parts in the same
 * order, which keeps circles and captions matched.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CardTabs } from '@/components/tabs/CardTabs';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { parseZoneDate } from '@/utils/dates';
import { DATE_SEPARATED_BY_COMMA_FORMAT } from '@/utils/time';
import { MetricsCard, type TCardRequest } from './MetricsCard';
import { RatingCircle } from './RatingCircle';

/**
 * The least that a visit must have; the ratings are reached only through the parts.
 */
type TVisit = { date?: string };

/** Something that is rated at each visit. */
export type TRatedPart<Visit> = {
  /** The end of its name's key. */
  name: string;
  /**
   * Undefined stands for a part that has no rating at this visit; it is passed on to the circle as
   * it is.
   */
  ratingOf: (visit: Visit) => string | undefined;
};

/**
 * Takes an absent day too, since a visit's date is optional.
 */
const formatDay = (day?: string) => parseZoneDate(day, DATE_SEPARATED_BY_COMMA_FORMAT);

type TVisitsProps<Visit> = {
  /**
   * Names serve as React keys as well, so they must differ within one audit.
   */
  parts: readonly TRatedPart<Visit>[];
  translateText: (name: string) => string;
};

/**
 * Gives each part an equal column. The dividing line sits at the start of every column but the
 * first, so three parts get two lines.
 */
function LastVisit<Visit extends TVisit>({
  visit,
  parts,
  translateText,
}: TVisitsProps<Visit> & { visit: Visit }) {
  return (
    <View style={styles.last}>
      <BaseText style={fonts.REGULAR_14_24}>
        {`${translateText('lastVisit')}: `}
        <BaseText style={fonts.BOLD_14_24}>{formatDay(visit.date)}</BaseText>
      </BaseText>
      <View style={styles.parts}>
        {parts.map(({ name, ratingOf }, index) => (
          <View key={name} style={[styles.part, index > 0 && styles.next]}>
            <RatingCircle subject={translateText(name)} rating={ratingOf(visit)} />
            <BaseText style={styles.caption}>{translateText(name)}</BaseText>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * A table made of rows: the heading and each visit use the same flex values, 1.25 for the day and
 * 1 for each part, which is what aligns the columns. With three parts the day takes 1.25 of 4.25,
 * about 29% of the width.
 */
function PastVisits<Visit extends TVisit>({
  history,
  parts,
  translateText,
}: TVisitsProps<Visit> & { history: readonly Visit[] }) {
  return (
    <>
      <View style={styles.row}>
        <BaseText style={[styles.day, styles.heading]}>{translateText('VisitDate')}</BaseText>
        {parts.map(({ name }) => (
          <BaseText key={name} style={[styles.cell, styles.heading, styles.centred]}>
            {translateText(name)}
          </BaseText>
        ))}
      </View>
      {history.map((visit, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two visits can be on one day
        <View key={index} style={[styles.row, styles.line]}>
          <BaseText style={[styles.day, fonts.REGULAR_14_20]}>{formatDay(visit.date)}</BaseText>
          {parts.map(({ name, ratingOf }) => (
            <View key={name} style={styles.cell}>
              <RatingCircle size={33} subject={translateText(name)} rating={ratingOf(visit)} />
            </View>
          ))}
        </View>
      ))}
    </>
  );
}

type TProps<Visit> = {
  /** Of which its texts speak. */
  audit: 'oxa' | 'plek';
  /**
   * The last visit's own fields and the earlier visits come in one object, so the same value feeds
   * both tabs.
   */
  data?: Visit & { history: readonly Visit[] };
  /**
   * Told apart from the data because an answer for a store that was not visited is still an
   * object, with an empty history.
   */
  hasData: boolean;
  request: TCardRequest;
  parts: readonly TRatedPart<Visit>[];
  /** A longer history scrolls by itself. */
  historyHeight?: number;
};

/** How the restaurant was rated when it was last visited, and at the visits before. */
export function AuditCard<Visit extends TVisit>({
  audit,
  data,
  hasData,
  request,
  parts,
  historyHeight,
}: TProps<Visit>) {
  // For the audit "oxa" the name "tab.history" becomes "mobile.dashboard.metric.oxa.tab.history",
  // so each part needs a text under both audits only if both use it.
  const translateText = (name: string) => translate(`mobile.dashboard.metric.${audit}.${name}`);
  // Only the shown tab's content is rendered. The history scrolls inside the page, hence the
  // nested scrolling, and without a given height it has no limit and simply grows.
  return (
    <MetricsCard
      title={translateText('title')}
      data={data}
      hasData={hasData}
      request={request}
      cardTitleStyle={styles.title}
    >
      {(visit) => (
        <View>
          <CardTabs
            tabs={{ actual: translateText('tab.actual'), history: translateText('tab.history') }}
          >
            {(shown) =>
              shown === 'actual' ? (
                <LastVisit visit={visit} parts={parts} translateText={translateText} />
              ) : (
                <ScrollView nestedScrollEnabled style={{ maxHeight: historyHeight }}>
                  <PastVisits history={visit.history} parts={parts} translateText={translateText} />
                </ScrollView>
              )
            }
          </CardTabs>
        </View>
      )}
    </MetricsCard>
  );
}

/**
 * The day's larger share leaves room for a written date beside the narrow circles.
 */
const styles = StyleSheet.create({
  title: { color: colors.primary500 },
  last: { gap: 16, paddingTop: 16 },
  parts: { flexDirection: 'row' },
  part: { flex: 1, alignItems: 'center', gap: 8, paddingHorizontal: 4 },
  next: { borderStartWidth: 1, borderColor: colors.gray200 },
  caption: { ...fonts.REGULAR_14_20, textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8 },
  line: { borderTopWidth: 1, borderColor: colors.gray200 },
  day: { flex: 1.25 },
  cell: { flex: 1, alignItems: 'center' },
  heading: { ...fonts.SEMIBOLD_12_18, color: colors.gray600 },
  centred: { textAlign: 'center' },
});
