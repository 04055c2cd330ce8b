/*
 * Ties each bitmap's name to its bundled source. The type of the names is derived from this one
 * table, so a new entry is at once a valid name wherever `TImageName` is asked for.
 */
import type { ImageSourcePropType } from 'react-native';

const sources = {
  loginBackground: require('@/assets/images/loginBackground.png'),
  fyrHubBackground: require('@/assets/images/fyrHubBackground.png'),
  /** Brand B's login has no picture behind it. */
  qvrLoginBackground: undefined,
  imagePlaceholder: require('@/assets/images/imagePlaceholder.png'),
  cameraPlaceholder: require('@/assets/images/cameraPlaceholder.png'),
  activeStorePin: require('@/assets/images/activeStorePin.png'),
  inActiveStorePin: require('@/assets/images/inActiveStorePin.png'),
  findSurveyInMicroapps: require('@/assets/images/mapp/findSurveyInMicroapps.png'),
  findSurveyInNotifications: require('@/assets/images/mapp/findSurveyInNotifications.png'),
  congratsBackground: require('@/assets/images/congratsBackground.png'),
  comingSoon: require('@/assets/images/comingSoon.png'),
};
export type TImageName = keyof typeof sources;

/** The app's bitmaps. They are drawn from `art/images` by `npm run images`. */
export const images: {
  /**
   * The one entry without a picture is typed apart, so the compiler knows that it is undefined,
   * while the others can be used as a source without a check.
   */
  readonly [Name in TImageName]: Name extends 'qvrLoginBackground'
    ? undefined
    : ImageSourcePropType;
} = sources;
