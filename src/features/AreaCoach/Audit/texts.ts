export const auditTexts = {
  'mobile.coach.audit.beltTime': 'Belt Time',
  'mobile.coach.audit.errors.unableToStore':
    'This device can’t keep what you enter: its storage may be full. Stay online until it is sent.',
  'mobile.coach.audit.humidity': 'Humidity',
  'mobile.coach.audit.photos.header.beltTime.title': 'Add Belt Time',
  'mobile.coach.audit.photos.header.date.title': 'Add Date',
  'mobile.coach.audit.photos.header.humidity.title': 'Add Humidity',
  'mobile.coach.audit.photos.header.note.title': 'Add Note',
  'mobile.coach.audit.photos.header.number.title': 'Add Number',
  'mobile.coach.audit.photos.header.percentage.title': 'Add Percentage',
  'mobile.coach.audit.photos.header.temperature.title': 'Add Temperature',
};
