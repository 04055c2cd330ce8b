/**
 * Holds the English wording of the question inputs, their photos and their corrective actions, by
 * translation key. The object is flat: the dots belong to the keys and do not nest. `{{number}}`
 * is a slot to be filled when the text is shown, so it has to survive a rewording. The other
 * figures are plain text: the 5 photos, the 1 MB and the highest amount do not follow the
 * constants or checks that apply those limits, and must be changed together with them. Tests find
 * some elements by these words, for instance the header of the photo limit.
 */
export const routineInputsTexts = {
  'checklists.enum.n_a.label': 'N/A',
  'mobile.checklists.DR.followUpQuestion': 'FOLLOW-UP QUESTIONS ({{number}})',
  'mobile.checklists.details.item.status.completed': 'Completed',
  'mobile.checklists.details.item.status.warning': 'Needs a look',
  'mobile.checklists.details.selectUnit': 'Select unit',
  'mobile.checklists.photos': 'Photos',
  'mobile.coach.audit.photos.header.photo.title': 'Add Photo',
  'mobile.common.currencySign': '£',
  'mobile.common.error.imageFileLimit':
    'File size exceeds the maximum allowed limit of 1 MB. Please select another file',
  'mobile.common.oilTPM.isNotNumber': 'Oil TPM should be a number',
  'mobile.common.temperature.invalidRange': 'Please enter a valid temperature value.',
  'mobile.common.temperature.isNotNumber': 'Temperature should be a number',
  'mobile.common.textInput.placeholder': 'Enter text here',
  'mobile.correctiveActions.bottomSheet.followActions.description':
    'Select actions you will follow',
  'mobile.correctiveActions.bottomSheet.followActions.required': 'Required',
  'mobile.correctiveActions.bottomSheet.followActions.subtitle':
    'The actual value is out of range.',
  'mobile.correctiveActions.bottomSheet.title': 'Corrective action required',
  'mobile.feed.createComment.placeholder': 'Add a comment',
  'mobile.feed.createComment.title': 'Add comment',
  'mobile.photo.limit.warning.description':
    'You can only add 5 photos per question. \nRemove some to add new ones.',
  'mobile.photo.limit.warning.header': 'Max Photo Limit Reached',
  'mobile.popup.correctiveActions.title': 'Corrective Actions',
  'mobile.routines.numberInput.noAmount':
    'Not saved: enter an amount such as 12.50, up to 999999.99.',
  'mobile.routines.leaveComment.title': 'Leave an explanation',
  'mobile.routines.pinpadInput.dudAddress.label': 'Dud Address',
  'mobile.routines.pinpadInput.dudAddress.placeholder': '000000000000',
  'mobile.routines.pinpadInput.incomplete':
    'Not saved yet: the serial number has 7 or 8 digits, the address 12 letters or digits.',
  'mobile.routines.pinpadInput.serialNumber.label': 'Serial Number',
  'mobile.routines.pinpadInput.serialNumber.placeholder': '00000000',
  'mobile.routines.temperatureInput.placeholder': 'Manual Input',
};
