/**
 * Maps translation keys to the English texts for login, logout, the end of a shift and the choice
 * of app. Some keys are put together at run time: the shift-end sagas append `.staying`, `.title`
 * or `doubt.` and a part to `mobile.common.autologout`, so a search for the full key misses these
 * uses. Placeholders such as `{{name}}` are filled by name and must match what the caller passes.
 * Keys in `.one` have the 1 written out, those in `.many` take `{{count}}`. The "10 minutes" are
 * plain text and have to change together with `SHIFT_END_MARGIN`.
 */
export const authTexts = {
  'common.users.error.authorize_user.client_not_supported':
    'You are not allowed to use the application because this version of it is not supported',
  'common.users.error.authorize_user.no_allowed_brands':
    'You are not allowed to use the application because your primary brand is not supported',
  'common.users.error.authorize_user.no_allowed_countries':
    'You are not allowed to use the application because your country is not supported',
  'common.users.error.authorize_user.no_allowed_roles':
    'You are not allowed to use the application because your role is not supported',
  'common.users.error.authorize_user.no_allowed_stores':
    "You are not allowed to use the application because you don't have a restaurant assigned",
  'common.users.error.authorize_user.no_allowed_vendor_tools':
    "You are not allowed to use the application because you don't have the required vendor tool assigned",
  'common.users.error.authorize_user.not_found':
    'You are not allowed to use the application because your account was not found',
  'mobile.common.autologout.doubt.no': 'No, go on as {{name}}',
  'mobile.common.autologout.doubt.subtitle':
    'Then {{name}}’s shift is over. Without a network, this device can’t tell whether its clock is right.',
  'mobile.common.autologout.doubt.title': 'Is it later than {{time}}?',
  'mobile.common.autologout.doubt.yes': 'Yes, log out',
  'mobile.common.autologout.staying.subtitle':
    'It’s 10 minutes past the end of your shift. {{name}} is still logged in: if somebody else leads the next shift, log out first.',
  'mobile.common.autologout.staying.title': 'Your shift is over',
  'mobile.common.autologout.subtitle':
    'It’s 10 minutes past the end of your shift. It’s time for the next shift lead to log in.',
  'mobile.common.autologout.title': 'Sorry, you’re logged out',
  'mobile.legal.acknowledgement.button.no': 'Logout',
  'mobile.legal.acknowledgement.button.yes': 'I Acknowledge',
  'mobile.legal.acknowledgement.text':
    "Access available on in-restaurant devices (tablet or BOH computer).\n\n By using this App, you acknowledge that you have reviewed your organization's policies on its use.",
  'mobile.legal.acknowledgement.title': 'Notice',
  'mobile.login.button': 'Log In',
  'mobile.login.careers.button': 'Explore Careers',
  'mobile.login.careers.header': 'Explore Careers',
  'mobile.login.careers.noResults': 'No Careers Found',
  'mobile.login.error.description': 'Unexpected Log in Error. Please, try again later.',
  'mobile.login.error.title': 'Sorry, you can’t log in',
  'mobile.login.unsent.attempts.many': '{{count}} failed visit attempts',
  'mobile.login.unsent.attempts.one': '1 failed visit attempt',
  'mobile.login.unsent.byAuthor':
    '{{name}}: {{work}}. Not submitted until {{name}} logs in here and does so.',
  'mobile.login.unsent.byConnection':
    '{{name}}: {{work}}. Sent by itself if possible, or else when {{name}} logs in here.',
  'mobile.login.unsent.byLogin': '{{name}}: {{work}}. Sent when {{name}} logs in here.',
  'mobile.login.unsent.notes.many': '{{count}} shift notes',
  'mobile.login.unsent.notes.one': '1 shift note',
  'mobile.login.unsent.routines.many': '{{count}} routines',
  'mobile.login.unsent.routines.one': '1 routine',
  'mobile.login.unsent.title': 'Work that isn’t sent yet',
  'mobile.login.unsent.visits.many': '{{count}} visits',
  'mobile.login.unsent.visits.one': '1 visit',
  'mobile.login.webViewHeader': 'Velmora SSO',
  'mobile.logout.offline.subtitle': 'Logging out needs the internet. Connect to it and try again.',
  'mobile.logout.offline.title': 'You’re still logged in',
  'mobile.vendorTools.selector.areaCoachApp.description':
    'Conduct visits, check active and finished visits',
  'mobile.vendorTools.selector.areaCoachApp.name': 'ARL App',
  'mobile.vendorTools.selector.chooseBrand': 'Choose brand you want to use',
  'mobile.vendorTools.selector.chooseRole': 'Choose app you want to use',
  'mobile.vendorTools.selector.greeting': 'Hi {{name}}!',
  'mobile.vendorTools.selector.shiftManagerApp.description':
    'Check routines, opportunities, leaderboard, scorecard',
  'mobile.vendorTools.selector.shiftManagerApp.name': 'Manager App',
  'mobile.vendorTools.selector.teamMemberInterface.description':
    'Includes access to Feed, M-apps and Ostrels Employee Portal',
  'mobile.vendorTools.selector.teamMemberInterface.name': 'Team Member App',
};
