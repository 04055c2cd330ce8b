/*
 * Holds the signed-out screens in one native stack: the login screen without a header, and the web
 * view and the careers screen with a cross to close them. These two come through getComponent, so
 * they are looked up only when needed.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { memo } from 'react';
import { headerLeftCross, headerNone } from '@/components/headers/options';
import { translate } from '@/i18n/translate';
import { screenLayout } from '@/navigation/screenLayout';
import { Auth } from './Auth';
import { Careers } from './careers/Careers';
import { EAuthNavigatorRoutes } from './constants';
import { LoginWebView } from './LoginWebView';

/**
 * Created once for the module: made during a render, it would be a new component each time, and
 * its screens would lose their state.
 */
const Stack = createNativeStackNavigator();

/** What a user sees while signed out. */
export const AuthNavigator = memo(function AuthNavigator() {
  return (
    <Stack.Navigator screenLayout={screenLayout}>
      <Stack.Screen name={EAuthNavigatorRoutes.AUTH} component={Auth} options={headerNone} />
      <Stack.Screen
        name={EAuthNavigatorRoutes.AUTH_WEB_VIEW}
        getComponent={() => LoginWebView}
        options={headerLeftCross(translate('mobile.login.webViewHeader'))}
      />
      <Stack.Screen
        name={EAuthNavigatorRoutes.CAREERS}
        getComponent={() => Careers}
        options={headerLeftCross(translate('mobile.login.careers.header'))}
      />
    </Stack.Navigator>
  );
});
