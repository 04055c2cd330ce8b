/** "{person}" becomes a mention, "{link}" a link. */
type Text = readonly [language: string, text: string];

export const posts: readonly Text[] = [
  ['en', 'Thank you all for a record Saturday! 🎉 Not one order left the kitchen late.'],
  [
    'en',
    'The new fryer baskets arrive on Monday. Please let the old ones cool down, wash them, and put them in the blue crate beside the back door: the driver takes them along.\n\nAnything still missing? Tell {person}.',
  ],
  ['en', 'Does anybody have 4 spare trays of tomatoes? 🍅🍅🍅🍅 Ours came half frozen.'],
  ['en', 'Well done {person} and {person}, who kept calm when both tills went down. 👏🏽👏🏿👏'],
  [
    'en',
    'From next week we clean the ice machine every evening, not every other one. It takes twelve minutes when two of you do it:\n\n1. Switch it off and empty it.\n2. Wipe the inside with the green cloth.\n3. Rinse, dry, and leave the lid open until the light is steady.\n4. Sign the sheet.\n\nThe last inspection found lime in three restaurants out of five, and guests taste it before we see it. If your machine makes a grinding noise afterwards, leave it off and call the service desk; they come within a day. Nobody has to carry ice from the shop next door any more: the area has two spare machines. And thank you for asking when something isn’t clear. It is how half of these lines were written.',
  ],
  ['en', 'Our first wedding order: 120 boxes, two brides, no onions 👰🏼‍♀️💍👰🏾‍♀️'],
  ['en', 'Lost: one blue umbrella ☂️. Found: three.'],
  ['en', 'ok'],
  ['es', '¡Gracias, {person}! Hoy hemos servido 312 menús sin una sola queja. 💃🏽'],
  [
    'es',
    '¿Quién puede cubrir el turno de noche del viernes? Pago el café ☕ durante una semana. Preguntad a {person}.',
  ],
  ['es-MX', 'Mañana llega el nuevo horno. ¡Por fin! 🌮🔥'],
  [
    'fr',
    'La nouvelle carte d’été arrive jeudi : lisez la fiche des allergènes avant le service, s’il vous plaît.',
  ],
  ['fr-CA', 'On est fiers de vous autres ! Première place de la région 🥇🍁'],
  [
    'de',
    'Die Kühlraumtür schließt wieder von selbst. Danke an {person} für die schnelle Hilfe! 🔧',
  ],
  ['nl', 'Wie heeft de sleutel van het magazijn? Hij hangt niet meer aan het haakje. 🔑'],
  ['pl', 'Świetna robota, zespole! Zero odpadów przez cały tydzień ♻️'],
  ['pt', 'Amanhã há formação às 9h00. Tragam os vossos telemóveis e boa disposição 😄'],
  ['ar', 'شكراً لفريق المساء 🌙! أنهينا كل الطلبات قبل الساعة 22:30، وكان {person} رائعاً.'],
  ['ar', 'القائمة الجديدة هنا: {link} اقرؤوها قبل نوبة الغد من فضلكم.'],
  ['he', 'תודה ל{person} על העזרה בערב העמוס ביותר של השנה 🙏🏻'],
  ['fa', 'فردا ساعت ۹ صبح جلسه داریم. چای با من ☕'],
  ['ur', 'آج کا ریکارڈ: ایک گھنٹے میں 84 آرڈر! 🏆'],
  ['hi', 'दिवाली की शुभकामनाएँ! 🪔 आज रात सबके लिए मिठाई रसोई में रखी है।'],
  ['ta', 'புதிய பணியாளர்களை வரவேற்கிறோம் 🙌🏾'],
  ['th', 'พรุ่งนี้ร้านเปิดเวลา 10:00 น. อย่าลืมเช็กอุณหภูมิตู้เย็นก่อนเปิดร้านนะครับ 🧊'],
  [
    'ja',
    '新しいシフト表ができました。{person}さん、ありがとうございます！来週の金曜日は棚卸しがありますので、早めに来てください🙇🏻‍♀️',
  ],
  ['zh', '今天的外卖订单创了新纪录！大家辛苦了🍜👍🏻 明天早上九点开会，请不要迟到。'],
  ['zh-TW', '新的炸鍋到了，請先看說明再使用。'],
  ['ko', '오늘도 수고하셨습니다! 내일은 새 메뉴 시식이 있어요 🍗'],
  ['uk', 'Вітаємо {person} з першим місяцем у команді! 🇺🇦🌻'],
  ['el', 'Το νέο ωράριο ισχύει από Δευτέρα. Καλή δύναμη σε όλους! 💪🏼'],
  ['am', 'እንኳን ደህና መጣችሁ! አዲሱ ምግብ ቤታችን ዛሬ ተከፈተ 🎈'],
  ['vi', 'Cảm ơn mọi người đã ở lại muộn tối qua ❤️'],
  ['en', '👨‍👩‍👧‍👦🏳️‍🌈🧑🏿‍🍳🇬🇧🇧🇷🇯🇵❤️‍🔥'],
  ['en', 'مرحبا means hello, שלום means peace, and “fries” means: two minutes forty. 🍟'],
];

export const linked: readonly Text[] = [
  ['en', 'How we cut waste by a third: {link} Have a look before Friday’s call.'],
  ['en', '{link}'],
  ['en', 'Two minutes that save your back 🎬 {link}'],
  ['de', 'Die neue Schichtplanung im Überblick: {link}'],
  ['ar', 'شاهدوا هذا قبل الاجتماع {link}'],
];

export const comments: readonly string[] = [
  'Well deserved! 👏',
  'Thank you, {person}.',
  'We have the same problem at ours. A new seal helped.',
  '❤️❤️❤️',
  'Can we get this in Welsh, too?',
  'Count me in for Friday.',
  'مبروك! 🎉',
  'Merci beaucoup 🙏🏽',
  'すごい！',
  '{person} {person} look at this',
  'Read {link} first, it answers most of it.',
  'I disagree, and here is why: the baskets are heavier, the hook is higher, and half of the team can’t reach it without the step. We tried it for two weeks, wrote down every burn, and went back to the old ones. Happy to show anyone who passes by.',
  'ok',
];

export const polls: readonly (readonly [question: string, ...answers: string[]])[] = [
  ['Which sauce should come back?', 'Smoky tomato 🍅', 'Honey mustard', 'None of them'],
  ['When does the team dinner suit you?', 'Thursday', 'Friday', 'Saturday', 'Sunday', 'Not at all'],
  ['', 'Yes', 'No'],
  ['¿Café o té?', 'Café ☕', 'Té 🍵'],
  [
    'What would make the late shift easier?',
    'Somebody who washes up from nine until the doors close at night',
    'A later last order',
  ],
];

export const recognitions: readonly Text[] = [
  ['en', 'You stayed two hours longer so that everybody else could go home on time. Thank you!'],
  ['en', 'The friendliest voice at the window. Guests ask for you by name. 💛'],
  ['es', 'Cien pedidos, cero errores. ¡Eres increíble!'],
  ['ar', 'شكراً لك على روحك الجميلة كل يوم 🌟'],
  ['en', 'For teaching three new starters in one week, and smiling on Sunday.'],
];

export const documents = [
  'Allergen matrix.pdf',
  'Summer menu: cooking and holding times for every product.pdf',
  'Rota.xls',
  'Cleaning plan.doc',
  'قائمة التحقق.pdf',
];

/** Tips that posts point to. */
export const tips = ['12ab', '13cd', '14ef', '15gh', '16ij'];

const badges: Record<string, readonly string[]> = {
  'Our values': [
    'Team spirit',
    'Guests first',
    'Own it',
    'Keep learning',
    'Say thank you',
    'Be brave',
    'Care for the planet',
  ],
  Craft: ['Master of the grill', 'Speed of light', 'Spotless kitchen'],
  Milestones: ['First month', 'One year', 'Ten years'],
};

export const badgeCategories = Object.entries(badges).map(([name, titles], category) => ({
  name,
  badges: titles.map((title, index) => ({
    id: category * 100 + index + 1,
    title,
    // Milestones speak for themselves.
    prefilledContents:
      name === 'Milestones'
        ? []
        : [
            { content: `“${title}” could have been written about you. Thank you!` },
            { content: 'You make a busy shift feel easy. 💪' },
            { content: 'I saw what you did today, and so did our guests.' },
          ],
  })),
}));

export const findBadge = (id?: number) =>
  badgeCategories.flatMap((category) => category.badges).find((badge) => badge.id === id);
