/**
 * English texts of the photo components by translation key. Names in double braces are filled from
 * the values handed to `translate`: `usePhotoPicker` passes `names`, for example, so a placeholder
 * and its caller have to change together. The photo tests compare some of these texts word for
 * word.
 */
export const photosTexts = {
  'mobile.checklists.currentItem.cameraItemLabel': 'Take a photo (optional)',
  'mobile.checklists.currentItem.retryUploading': 'Upload photo failed. Click here to retry.',
  'mobile.coach.audit.photos.addPhoto': 'Add photo',
  'mobile.coach.audit.takePhoto.many': 'Take a photo (up to {{selectionLimit}})',
  'mobile.coach.audit.takePhoto.one': 'Take a photo',
  'mobile.coach.audit.takePhotoMandatory.one': 'Take a photo (mandatory)',
  'mobile.common.camera': 'Camera',
  'mobile.common.gallery': 'Gallery',
  'mobile.common.storage': 'Storage',
  'mobile.common.error.unableToStore':
    'This device can’t keep what you enter: its storage may be full.',
  'mobile.common.error.images.notAdded': 'Not added: {{names}}',
  'mobile.common.error.images.unreadable': 'Can’t be read as a photo: {{names}}',
  'mobile.common.error.images.oversize':
    '{{oversizeImages}} out of {{totalImages}} selected images are removed due to having size bigger than {{sizeLimitMegabytes}} megabytes',
};
