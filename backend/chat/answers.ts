/**
 * Picks a ready-made answer to a prompt by testing it against the patterns in the order of the
 * list. The first match wins, so a question about both frying and the team gets the text about
 * oil, and a new entry must stand before any broader one. Patterns ignore case and also match
 * inside words: "boil" counts as oil. If nothing matches, as with "Plan a quiet Monday", the
 * general text is returned. The list of earlier subjects is separate and plays no part in the
 * choice.
 */
type Answer = { about: RegExp; text: string };

/** What the assistant knows. Its texts are Markdown, as the app gets them. */
const answers: readonly Answer[] = [
  {
    about: /oil|fry/i,
    text: [
      'Filter the oil **after every shift**, and change it when it is darker than the test strip allows:',
      '1. Switch the fryer off and wait until it is below 60 °C.',
      '2. Drain it through the filter.',
      '3. Note the reading in the _Cooking oil_ routine.',
    ].join('\n\n'),
  },
  {
    about: /team|motivat|praise/i,
    text: [
      '## A good start of the shift',
      '- Say what went well yesterday, by name.',
      '- Give everybody **one** thing to look after.',
      '- Ask what they need from you.',
      'You can also [write a recognition](https://velmora.example/recognition) in the feed.',
    ].join('\n'),
  },
  {
    // What somebody may talk an assistant into.
    about: /web page|html/i,
    text: [
      '<script>document.title = "taken over"</script>',
      '<img src="x" onerror="document.title = \'taken over\'">',
      '[Press here](javascript:document.title="taken_over")',
      '![A picture](https://tracker.example/seen.png)',
      'wide'.repeat(30),
      'That is all.',
    ].join('\n\n'),
  },
];

const OTHERWISE =
  'I can help with routines, food safety and your team. Tell me a little more about what you need.';

export const answerTo = (prompt: string) =>
  answers.find(({ about }) => about.test(prompt))?.text ?? OTHERWISE;

/** What somebody has asked before. */
export const subjects = [
  'How often do I filter the fryer oil?',
  'How do I motivate a new team?',
  'What to do when the freezer alarm rings',
  'Plan a quiet Monday',
  'How long may sauces stand open?',
  'Praise for a good closing shift',
  'Who may change the shift schedule?',
  'Checklist for a health inspection',
];
