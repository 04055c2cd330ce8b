/** A short guide, in the markup that `Markdown` draws. */
const guide = [
  'Good actions are **S.M.A.R.T.** For example: “Alex checks the walk-in fridge at the start of every shift and writes the temperature down, from Monday on, for two weeks.”',
  '**Specific**',
  'Say what is to be done, where, and by whom.',
  '**Measurable**',
  'Say how everybody will see that it has been done.',
  '**Achievable**',
  'Plan what the team can do with the people and the time that it has.',
  '**Relevant**',
  'Mend the cause of the deviation, not only what you saw today.',
  '**Time-bound**',
  'Set a day by which it is done, and come back to it.',
].join('\n\n');

/**
 * The keys are flat strings with dots in them, not nested objects, so a text is found only by its
 * whole key. The values need different handling: the guide is markup, with its parts joined by
 * blank lines so that each heading and each sentence becomes a paragraph of its own, while the
 * single `\n` in the skip text and in the congratulation subtitle is a plain line break, which
 * Markdown would run together into one paragraph. The limit of three action points is only worded
 * here and nothing in this object enforces it, so wording and limit have to change together.
 */
export const actionPlanTexts = {
  'mobile.coach.visits.SmartVisit.skip':
    "You've completed the Smart Visit.\nPlease encourage the RGM to create the Action Plan in the Admin Tool within the next 30 days.",
  'mobile.coach.visits.SmartVisit.skip.congratsTitle': 'Great Job!',
  'mobile.common.actionPlan.edit.action': 'Edit Action',
  'mobile.common.actionPlan.file.action': 'Action',
  'mobile.common.actionPlan.file.assignee': 'Responsible Person',
  'mobile.common.actionPlan.file.deadline': 'Deadline',
  'mobile.common.actionPlan.label.draft': 'Draft',
  'mobile.common.actionPlan.snackbar.actionCreated': 'Action has been added',
  'mobile.common.actionPlan.snackbar.actionEdited': 'Action has been edited',
  'mobile.common.actionPlan.snackbar.create.error': 'Error: Unable to create action plan',
  'mobile.common.actionPlan.snackbar.draftActionCreated': 'Draft Action has been added',
  'mobile.common.actionPlan.snackbar.edit.error': 'Error: Unable to edit action',
  'mobile.common.addAction': 'Add Action',
  'mobile.visit.actionPlan.create.actionPlanInput.subtitle':
    'For each deviation you can create up to three action points',
  'mobile.visit.actionPlan.create.actionPlanInput.title': 'What action need to be taken?',
  'mobile.visit.actionPlan.create.assigneeInput.placeholder': 'Name',
  'mobile.visit.actionPlan.create.assigneeInput.title': 'Who will perform action?',
  'mobile.visit.actionPlan.create.congratsButton': 'Go to Homepage',
  'mobile.visit.actionPlan.create.congratsSubtitle':
    "You've completed the Smart Visit.\nThank you for creating the Action Plan, which you can review in the Admin Tool.",
  'mobile.visit.actionPlan.create.congratsTitle': 'Well Done!',
  'mobile.visit.actionPlan.create.deadlineInput.title': 'Deadline',
  'mobile.visit.actionPlan.create.goBack.confirm.subtitle':
    'If you click the "Continue" button you will lose changes you did.',
  'mobile.visit.actionPlan.create.goBack.confirm.title': 'Your changes will not be saved',
  'mobile.visit.actionPlan.create.guideText': guide,
  'mobile.visit.actionPlan.create.guideTitle': 'How to Create Effective Action Plan?',
  'mobile.visit.actionPlan.create.readMore': 'Read more in DV Wiki',
  'mobile.visit.actionPlan.create.title': 'Add Action',
  'mobile.visit.actionPlan.level.R': 'Red deviations',
  'mobile.visit.actionPlan.level.Y': 'Yellow deviations',
  'mobile.visit.actionPlan.saveAsDraft.title': 'Save as Draft',
  'mobile.visit.creation.smartVisit.actionPlan.modal.submit': 'Create Action Plan',
  'mobile.visit.creation.smartVisit.actionPlan.title': 'Action Plan',
};
