import { parsePage } from './parsePage';

const PAGE = 'https://news.example/menus/autumn';

it.each([
  [
    'what the page says for previews, whatever the order of its attributes',
    `<head><title>Other</title><meta content='Fish &amp; chips &#x1F41F;' property="og:title">
     <meta property=og:description content="New on the&#10;menu"/><meta name="description" content="no">
     <meta property="og:image" content="/fish.png?a=1&amp;b=2"><meta property="og:image:width" content="640">
     <meta property="og:image:height" content="320px"></head>`,
    {
      title: 'Fish & chips 🐟',
      description: 'New on the menu',
      image: { url: 'https://news.example/fish.png?a=1&b=2', width: 640, height: 320 },
    },
  ],
  [
    'its title and description otherwise',
    '<TITLE lang="en"> Menus </TITLE><META NAME="Description" CONTENT="All of them">',
    { title: 'Menus', description: 'All of them' },
  ],
  [
    'no picture that isn’t one of the web, and characters that don’t exist as they stand',
    '<title>A&#9999999;&bogus;</title><meta property="og:image" content="javascript:alert(1)">',
    { title: 'A&#9999999;&bogus;' },
  ],
  ['nothing without a title', '<meta property="og:description" content="All of them">', undefined],
])('reads %s', (_, html, preview) => {
  expect(parsePage(html, PAGE)).toEqual(preview);
});
