/*
 * Shows one page of the rating: a name, a row of stars, the words for the chosen number of stars,
 * and a way to skip. A press goes into local state, so stars and words change at once, and then to
 * the parent, which stores it and moves on. Skipping goes straight to the parent and leaves the
 * stars as they are.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { StarRating } from '@/components/choices/StarRating';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/**
 * The order matters: the entry at index rating - 1 is the meaning, so 4 stars read 'fourStars'. At
 * 0 stars the index is -1, which finds nothing, and the text falls back to the call to tap.
 */
const MEANINGS = ['oneStar', 'twoStars', 'threeStars', 'fourStars', 'fiveStars'];
const TEXTS = 'mobile.coach.audit.smartVisit.ratingVisit';

type TProps = {
  /** What is rated. */
  ratingCategory: string;
  defaultRating?: number;
  count?: number;
  handleSubmitRating: (rating: number) => void;
  handleSkip: () => void;
};

export const VisitRatingSelector = memo(function VisitRatingSelector({
  ratingCategory,
  defaultRating = 0,
  count = 5,
  handleSubmitRating,
  handleSkip,
}: TProps) {
  // The default counts on the first render alone; a later change of defaultRating does not move
  // the stars.
  const [rating, setRating] = useState(defaultRating);
  const meanings = MEANINGS.map((meaning) => translate(`${TEXTS}.rate.${meaning}`));
  return (
    <View style={styles.container}>
      <BaseText style={styles.name}>{ratingCategory}</BaseText>
      <StarRating
        accessibilityLabel={ratingCategory}
        value={rating}
        count={count}
        meanings={meanings}
        onChange={(stars) => {
          setRating(stars);
          handleSubmitRating(stars);
        }}
        style={styles.stars}
      />
      <BaseText style={styles.meaning}>
        {meanings[rating - 1] ?? translate(`${TEXTS}.tapToRate`)}
      </BaseText>
      <UnderlinedButton
        text={translate('mobile.common.skip')}
        textColor={colors.gray500}
        onPress={handleSkip}
        containerStyle={styles.skip}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  name: { ...fonts.MEDIUM_16_24, color: colors.black, textAlign: 'center' },
  stars: { marginTop: 20, marginBottom: 8 },
  meaning: fonts.REGULAR_14_20,
  skip: { marginVertical: 24 },
});
