/**
 * Holds the English wording of the offline upload notice, by key.
 */
export const connectivityTexts = {
  'mobile.common.network.uploadInfo':
    'Offline data will be uploaded to DrovBot when you go online.',
};
