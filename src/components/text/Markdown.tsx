import Formatted, { type NativeOptions } from 'markdown-to-jsx/native';
import { crashReporter } from '@/platform/crashReporter';
import { openURL } from '@/platform/urlOpener';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { isWebViewUrlString } from '@/utils/texts';

const options: NativeOptions = {
  // The texts come from outside: tags are shown as they are written.
  disableParsingRawHTML: true,
  disableFrontmatter: true,
  forceBlock: true,
  onLinkPress: (url) => {
    if (isWebViewUrlString(url)) openURL(url).catch(crashReporter.captureException);
  },
  styles: {
    text: { ...fonts.REGULAR_14_20, color: colors.black },
    paragraph: { ...fonts.REGULAR_14_20, marginBottom: 8 },
    strong: fonts.BOLD_14_24,
    link: { color: colors.primary500, textDecorationLine: 'underline' },
  },
};

/** A text with headings, lists, bold words and links, written in Markdown. */
export const Markdown = ({ children }: { children: string }) => (
  <Formatted options={options}>{children}</Formatted>
);
