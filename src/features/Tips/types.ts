import * as v from 'valibot';

/** An article of the group's wiki, as far as a post shows it. */
export const tip = v.object({
  id: v.string(),
  title: v.string(),
  category: v.object({ id: v.string() }),
  image: v.object({ preSignedUrl: v.string() }),
});
