/*
 * Warns above a standard and links to instructions. Unless the caller brings its own
 * `onPressLink`, the link puts a guide in the shared bottom sheet and opens it. `isIHH` picks both
 * the guide's title and its content. The guide's texts are translations, some of which hold
 * several lines and are split into paragraphs or bullets.
 */
import { StyleSheet, View } from 'react-native';
import { useBottomSheet } from '@/components/bottomSheet/BottomSheetProvider';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { BulletText } from '@/components/text/BulletText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';

const GUIDE = 'mobile.coach.audit.emergency-closure.referral-guide';

/** The lines of a text. Some carry their line breaks written out, as "\n". */
export const getStringToArrayNewLine = (text: string) =>
  text.split(text.split('\n')[1] ? '\n' : '\\n');

/**
 * A translation "Call\nWait" gives "Call" and "Wait", whether the break is a real one or a
 * backslash and an n. A text with neither comes back as a single line.
 */
const linesOf = (key: TTextKey) => getStringToArrayNewLine(translate(key));

type TProps = {
  content: string;
  linkText: string;
  /** An imminent health hazard, which has a guide of its own. */
  isIHH: boolean;
  /**
   * Replaces the guide altogether: when given, the bottom sheet isn't touched.
   */
  onPressLink?: () => void;
};

/** Above a standard whose deviation may close the restaurant: what to do comes first. */
export function EmergencyClosureWarning({ content, linkText, isIHH, onPressLink }: TProps) {
  const { handleOpen, setBottomSheetOptions } = useBottomSheet();
  // The content is set before the sheet opens, so that it doesn't open with what another caller
  // left in it.
  const openGuide = () => {
    setBottomSheetOptions({
      title: translate(isIHH ? `${GUIDE}.IHH.title` : `${GUIDE}.title`),
      body: <EmergencyClosureWarningContent isIHH={isIHH} />,
    });
    handleOpen();
  };
  return (
    <View role="alert" style={styles.card}>
      <View style={styles.row}>
        <SvgIcon
          name={AppIcons.ExclamationTriangle}
          width={24}
          height={24}
          color={colors.secondary500}
        />
        <BaseText style={styles.content}>{content}</BaseText>
      </View>
      <UnderlinedButton
        text={linkText}
        onPress={onPressLink ?? openGuide}
        textStyle={styles.linkText}
        containerStyle={styles.link}
      />
    </View>
  );
}

/**
 * The line itself is the key, so the lines of one list must differ from each other. `isInner`
 * changes nothing but the indent, 48 instead of 16: the nesting is only visual, and inner bullets
 * must be placed right after the bullet they belong to.
 */
const Bullets = ({ lines, isInner = false }: { lines: readonly string[]; isInner?: boolean }) =>
  lines.map((line) => (
    <BulletText
      key={line}
      text={line}
      textStyle={styles.text}
      containerStyle={isInner ? styles.innerBullet : styles.bullet}
    />
  ));

/**
 * Keyed by its text as well, so a paragraph may not occur twice in one call.
 */
const Blocks = ({ lines }: { lines: readonly string[] }) =>
  lines.map((line) => (
    <BaseText key={line} style={styles.text}>
      {line}
    </BaseText>
  ));

/** Whom to call, and what to tell them. */
export const EmergencyClosureWarningContent = ({ isIHH }: { isIHH: boolean }) => (
  <View style={styles.sheet}>
    {isIHH ? (
      <>
        <Blocks lines={linesOf(`${GUIDE}.IHH.explanation`)} />
        <Bullets lines={linesOf(`${GUIDE}.IHH.1.items`)} />
        <Blocks lines={[translate(`${GUIDE}.IHH.2`)]} />
      </>
    ) : (
      <>
        <Blocks lines={linesOf(`${GUIDE}.explanation`)} />
        <Bullets lines={[translate(`${GUIDE}.1`), translate(`${GUIDE}.2`)]} />
        <Bullets isInner lines={linesOf(`${GUIDE}.2.items`)} />
      </>
    )}
  </View>
);

/**
 * The link's margin of 40 is the icon's width of 24 plus the row's gap of 16, which lines it up
 * with the warning's text. Change one of them and the others have to follow.
 */
const styles = StyleSheet.create({
  card: { padding: 18, gap: 16, backgroundColor: colors.secondary050 },
  row: { flexDirection: 'row', gap: 16 },
  content: { ...fonts.REGULAR_14_20, flex: 1, color: colors.secondary500 },
  link: { marginLeft: 40 },
  linkText: { ...fonts.MEDIUM_14_20, color: colors.primary500 },
  sheet: { padding: GRID_OFFSET_HORIZONTAL, gap: 8 },
  text: fonts.REGULAR_14_20,
  bullet: { marginLeft: 16 },
  innerBullet: { marginLeft: 48 },
});
