import Formatted, { type NativeOptions } from 'markdown-to-jsx/native';
import { crashReporter } from '@/platform/crashReporter';
import { openURL } from '@/platform/urlOpener';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { isWebViewUrlString } from '@/utils/texts';
import { BaseText } from './BaseText';

/** The weight is the font's own: another one on top would be drawn by the system, or not at all. */
const heading = (font: typeof fonts.BOLD_20_30) =>
  ({ ...font, fontWeight: 'normal', color: colors.black, marginTop: 0, marginBottom: 8 }) as const;
const headings = {
  heading1: heading(fonts.BOLD_20_30),
  heading2: heading(fonts.BOLD_20_30),
  heading3: heading(fonts.BOLD_16_24),
  heading4: heading(fonts.BOLD_16_24),
  heading5: heading(fonts.BOLD_14_24),
  heading6: heading(fonts.BOLD_14_24),
};

const makeOptions = (
  text: typeof fonts.REGULAR_14_20,
  strong: typeof fonts.BOLD_14_24,
): NativeOptions => ({
  // The texts come from outside: tags are shown as they are written.
  disableParsingRawHTML: true,
  disableFrontmatter: true,
  forceBlock: true,
  onLinkPress: (url) => {
    if (isWebViewUrlString(url)) openURL(url).catch(crashReporter.captureException);
  },
  overrides: {
    // To load a picture would tell its server who reads the text.
    img: {
      component: ({ accessibilityLabel }: { accessibilityLabel?: string }) => (
        <BaseText style={text}>{accessibilityLabel}</BaseText>
      ),
    },
  },
  styles: {
    text: { ...text, color: colors.black },
    paragraph: { ...text, marginBottom: 8 },
    strong,
    ...headings,
    listOrdered: { marginBottom: 8 },
    listUnordered: { marginBottom: 8 },
    link: { color: colors.primary500, textDecorationLine: 'underline' },
  },
});

const options = makeOptions(fonts.REGULAR_14_20, fonts.BOLD_14_24);
const largeOptions = makeOptions(fonts.REGULAR_16_24, fonts.BOLD_16_24);

type TProps = { children: string; isLarge?: boolean };

/** A text with headings, lists, bold words and links, written in Markdown. */
export const Markdown = ({ children, isLarge = false }: TProps) => (
  <Formatted options={isLarge ? largeOptions : options}>{children}</Formatted>
);
