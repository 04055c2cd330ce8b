export const routineInputsTexts = {
  'mobile.checklists.DR.followUpQuestion': 'FOLLOW-UP QUESTIONS ({{number}})',
  'mobile.photo.limit.warning.description':
    'You can only add 5 photos per question. \nRemove some to add new ones.',
  'mobile.photo.limit.warning.header': 'Max Photo Limit Reached',
};
