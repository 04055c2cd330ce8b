import { memo } from 'react';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { translate } from '@/i18n/translate';
import { crashReporter } from '@/platform/crashReporter';
import { openURL } from '@/platform/urlOpener';
import { isWebViewUrlString } from '@/utils/texts';

type TProps = { url: string; title?: string };

/** Leads to a page of the wiki, in the browser. */
export const WikiLink = memo(function WikiLink({ url, title }: TProps) {
  const open = () => {
    // The address comes from the back end: nothing but a web page is opened.
    if (isWebViewUrlString(url)) openURL(url).catch(crashReporter.captureException);
  };
  return (
    <UnderlinedButton
      text={title ?? translate('mobile.coach.standard.info.readMoreBtn')}
      onPress={open}
      nativeComponentTestProps={{ testID: 'StandardListItemInfo.WikiLink' }}
    />
  );
});
