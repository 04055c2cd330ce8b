export const profileTexts = {
  'mobile.profile.change.brand.guide': 'If you want to change brand – logout',
  'mobile.profile.headerTitle': 'My Profile',
};
