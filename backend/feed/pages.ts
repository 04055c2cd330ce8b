/*
 * Answers what a web page is about from a small fixed table instead of the web: its title and,
 * where there are any, a description and a picture. Addresses are brought into one form both when
 * the table is indexed and when somebody asks, so two spellings of the same address find the same
 * page. The pictures come from this back end's own picture route.
 */
import { z } from 'zod';
import { type Backend, originOf, Refusal } from '../http.ts';
import { picturePath } from './pictures.ts';

/** Links to these and their subdomains can be published and pressed. */
export const whitelistedDomains = [
  'velmora.example',
  'kitchen-news.example',
  'youtube.com',
  'youtu.be',
];

type Page = { title: string; description?: string; picture?: [width: number, height: number] };

/** What pages of the web say of themselves, each in another form. */
const pages: Record<string, Page> = {
  'https://news.velmora.example/less-waste': {
    title: 'A third less waste in eight weeks',
    description: 'Three restaurants weighed everything they threw away. This is what they changed.',
    picture: [640, 336],
  },
  'https://www.kitchen-news.example/sharp-knives?from=feed&page=2': {
    title: 'Sharp knives are safe knives, and eleven other things that nobody tells you on day one',
    description: 'From the archive.',
    picture: [300, 300],
  },
  'https://velmora.example/summer': { title: 'The summer menu', picture: [400, 600] },
  'https://learn.velmora.example/الدورات': { title: 'الدورات التدريبية الجديدة' },
  'https://www.youtube.com/watch?v=a1B2c3D4e5F': {
    title: 'Lift with your legs',
    picture: [480, 360],
  },
};

export const addresses = Object.keys(pages);

/**
 * Parsing lowercases the host and percent-encodes letters such as the Arabic ones, so both forms
 * meet. What can't be parsed becomes undefined, finds no page and ends in a 404.
 */
const keyOf = (address: string) => (URL.canParse(address) ? new URL(address).href : undefined);
const byAddress = new Map(Object.entries(pages).map(([address, page]) => [keyOf(address), page]));

/** A browser can't read the pages of others: it asks here what they are about. */
export function pageRoutes(app: Backend) {
  app.get(
    '/link-preview',
    {
      config: { open: true },
      schema: {
        querystring: z.strictObject({ url: z.string() }),
        response: {
          200: z.object({
            link: z.string(),
            title: z.string(),
            description: z.string().optional(),
            image: z.object({ url: z.string(), width: z.int(), height: z.int() }).optional(),
          }),
        },
      },
    },
    async (request) => {
      const { url } = request.query;
      const page = byAddress.get(keyOf(url));
      if (!page) throw new Refusal(404, `Nothing is known of ${url}.`);
      const { title, description, picture: [width, height] = [] } = page;
      // The title's length serves as the seed: "The summer menu" has 15 characters and gets
      // /pictures/15-400x600.png. A page without a picture leaves both sizes undefined and gets no
      // image.
      const image =
        width && height
          ? { url: originOf(request) + picturePath(title.length, width, height), width, height }
          : undefined;
      return { link: url, title, description, image };
    },
  );
}
