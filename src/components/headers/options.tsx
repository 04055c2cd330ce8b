import type { NavigationProp, ParamListBase, RouteProp } from '@react-navigation/native';
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { translate } from '@/i18n/translate';
import type { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { BackButton } from './BackButton';
import { CrossButton } from './CrossButton';
import { GeneralHeader } from './GeneralHeader';

type TScreen = {
  navigation: Pick<NavigationProp<ParamListBase>, 'goBack'>;
  route: RouteProp<ParamListBase>;
};
/** What both kinds of stack understand. */
type THeaderOptions = {
  title?: string;
  headerShown?: boolean;
  headerShadowVisible?: boolean;
  headerTitle?: () => ReactNode;
  headerLeft?: (props: { label?: string }) => ReactNode;
  header?: () => ReactNode;
};
/** Makes a stack screen's header options from its navigation and route. */
type TScreenOptions = (screen: TScreen) => THeaderOptions;

const plainHeader: THeaderOptions = {
  headerTitle: () => null,
  headerShadowVisible: false,
};

/** A text among the route's parameters. */
function textParameter({ params }: TScreen['route'], name: string) {
  const value = params && Reflect.get(params, name);
  return typeof value === 'string' ? value : undefined;
}

/** A way back that names the screen it leads to: `title`, else the title of the screen below. */
export const headerLeftBack =
  (title?: string, goBack?: () => unknown, textStyle?: StyleProp<TextStyle>): TScreenOptions =>
  ({ navigation }) => ({
    ...plainHeader,
    headerLeft: ({ label }) => (
      <BackButton
        routeFrom={title || label}
        goBack={goBack ?? navigation.goBack}
        textStyle={textStyle}
      />
    ),
  });

/** A small cross with a caption: `title`, else the route's `headerLeftTitle`. */
export const headerLeftCross =
  (title?: string): TScreenOptions =>
  ({ navigation, route }) => ({
    ...plainHeader,
    headerLeft: () => (
      <CrossButton
        caption={title || textParameter(route, 'headerLeftTitle')}
        onPress={navigation.goBack}
      />
    ),
  });

/** A header that names the screen, by the key of a text, with the way back. */
export const titled = (key: TTextKey, variant?: EAreaCoachHeaderVariant) =>
  ({
    headerShown: true,
    header: () => <GeneralHeader title={translate(key)} variant={variant} />,
  }) satisfies THeaderOptions;

export const headerNoneOptions = { headerShown: false } satisfies THeaderOptions;
export const headerNone = () => headerNoneOptions;

type TBackOptions = { title?: string; onPressBack?: () => unknown; routeFrom?: string };

/** As `headerLeftBack`; the screen on top of this one offers `title` as its way back. */
export const createStackScreenOptions =
  ({ title, onPressBack, routeFrom }: TBackOptions): TScreenOptions =>
  (screen) => ({ ...headerLeftBack(routeFrom, onPressBack)(screen), title });

export const areaCoachNavigationHeader =
  (
    title?: string,
    variant?: EAreaCoachHeaderVariant,
    isIconHidden?: boolean,
    onPressBack?: () => unknown,
  ): TScreenOptions =>
  ({ navigation }) => ({
    ...plainHeader,
    header: () => (
      <GeneralHeader
        title={title}
        variant={variant}
        isIconHidden={isIconHidden}
        onPress={onPressBack ?? navigation.goBack}
      />
    ),
  });

type TAreaCoachOptions = {
  title?: string;
  variant?: EAreaCoachHeaderVariant;
  onPressBack?: () => unknown;
  isIconHidden?: boolean;
};

/** A general header with `title`, else the route's `headerTitle`. */
export const createAreaCoachStackScreenOption =
  ({ title, variant, onPressBack, isIconHidden }: TAreaCoachOptions): TScreenOptions =>
  (screen) => {
    const shownTitle = title || textParameter(screen.route, 'headerTitle') || '';
    return {
      ...areaCoachNavigationHeader(shownTitle, variant, isIconHidden, onPressBack)(screen),
      title: shownTitle,
    };
  };
