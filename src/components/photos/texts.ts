export const photosTexts = {
  'mobile.common.camera': 'Camera',
  'mobile.common.gallery': 'Gallery',
  'mobile.common.error.images.oversize':
    '{{oversizeImages}} out of {{totalImages}} selected images are removed due to having size bigger than {{sizeLimitMegabytes}} megabytes',
};
