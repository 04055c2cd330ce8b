/*
 * Shows a single comment in full: logo, stars and date, the overall rating in words, then each
 * question with its answer. It requests nothing. The route brings a responseId, and the comment is
 * looked up among those already in the store, so the list or the widget must have loaded it
 * before.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { selectAssignedStore } from '@/auth/profile/selectors';
import { useSelected } from '@/components/hooks/useSelected';
import { NoDataComponent } from '@/components/inputs/NoDataComponent';
import { BaseText } from '@/components/text/BaseText';
import { date } from '@/i18n/dates';
import { translate } from '@/i18n/translate';
import { colors, temporaryColors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FORM_COLUMN, GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { ProviderLogo } from '../components/FeedbackItem';
import { RatingBar } from '../components/RatingBar';
import { DATE_FORMAT, QVR_LISTEN_PREFIX } from '../constants';
import { getSatisficationTextFromRatingNumber } from '../labels';
import { selectFeedbackById } from '../selectors';
import type { TFeedbackParams } from '../types';

type TQuestionProps = { question?: string; answer?: string };

/**
 * The answer may be missing. Its minHeight of 22 then keeps the line at its side visible, so an
 * unanswered question still shows a place for the answer.
 */
const QuestionWithAnswer = ({ question, answer }: TQuestionProps) => (
  <View style={styles.question}>
    <BaseText style={fonts.SEMIBOLD_16_24}>{question}</BaseText>
    <BaseText style={styles.answer}>{answer}</BaseText>
  </View>
);

/** One comment, with every question that the guest was asked. */
export function StoreFeedbackDetails() {
  // The id is all that the card passes along, so the screen follows the store if the comment
  // changes there.
  const { responseId } = useRoute<RouteProp<TFeedbackParams, 'FEEDBACK_DETAILS'>>().params;
  const feedback = useSelected(selectFeedbackById, responseId);
  const brandName = useSelector(selectAssignedStore)?.primaryBrand;
  // Reached when the store doesn't hold the comment, for instance after a cleanup or a change of
  // shift. The hooks stand above it because they must run on every render.
  if (!feedback) return <NoDataComponent />;

  const { provider, providerIconUrl, overallSatisfaction, responseDateTime, questions } = feedback;
  // Surveys whose provider starts with the prefix get a fixed question, while the others name the
  // store's brand. A comment without a provider falls to the second case, as the optional call
  // gives undefined.
  const overall = provider?.startsWith(QVR_LISTEN_PREFIX)
    ? translate('mobile.storeFeedback.overallSatisfactionQuestionForQVRListen')
    : translate('mobile.storeFeedback.overallSatisfactionQuestion', { brandName });
  // The overall rating appears twice, as stars and as words: a 4 fills four stars and reads as the
  // text for "satisfied". If it is undefined, RatingBar draws nothing and the answer stays blank.
  // Unlike the card in the list, which drops unanswered questions, this goes through all of them.
  // questionId is the key, so it has to be unique within a comment.
  return (
    <ScrollView style={styles.page} contentContainerStyle={FORM_COLUMN}>
      <View style={styles.card}>
        <View style={styles.facts}>
          <View style={styles.row}>
            <ProviderLogo uri={providerIconUrl} size={32} />
            <RatingBar rating={overallSatisfaction} size={24} />
          </View>
          {!!responseDateTime && (
            <View style={styles.row}>
              <BaseText style={fonts.SEMIBOLD_14_20}>
                {translate('mobile.storeFeedback.item.details.date')}
              </BaseText>
              <BaseText style={fonts.REGULAR_14_20}>
                {date(responseDateTime).format(DATE_FORMAT)}
              </BaseText>
            </View>
          )}
          <View style={styles.line} />
          <QuestionWithAnswer
            question={overall}
            answer={getSatisficationTextFromRatingNumber(overallSatisfaction)}
          />
        </View>
        {questions.map(({ questionId, questionText, answerValue }) => (
          <View key={questionId} style={styles.asked}>
            <QuestionWithAnswer question={questionText} answer={answerValue} />
            <View style={styles.line} />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

/**
 * paddingStart and borderStartWidth follow the reading direction, so the line beside an answer
 * moves to the right in right-to-left languages.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  card: { gap: 16, padding: GRID_OFFSET_HORIZONTAL },
  facts: { gap: 12, padding: 16, borderRadius: 8, backgroundColor: temporaryColors.gray50 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  line: { height: 1, backgroundColor: colors.gray200 },
  question: { gap: 8 },
  asked: { gap: 16 },
  answer: {
    ...fonts.REGULAR_14_22,
    minHeight: 22,
    paddingStart: 12,
    borderStartWidth: 2,
    borderColor: colors.gray300,
  },
});
