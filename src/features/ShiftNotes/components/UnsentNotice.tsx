import { NoticeRow } from '@/components/status/NoticeRow';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';

const TEXTS = 'mobile.shiftnotes.unsent';

type TProps = {
  what: 'note' | 'photos' | 'waiting' | 'unclear';
  does: 'discard' | 'open';
  onPress: () => void;
};

/** A note hasn't reached the next shift, and what its author can do about it. */
export const UnsentNotice = ({ what, does, onPress }: TProps) => (
  <NoticeRow
    text={translate(`${TEXTS}.${what}`)}
    buttonText={translate(`${TEXTS}.${does}`)}
    onPress={onPress}
    backgroundColor={colors.primary050}
  />
);
