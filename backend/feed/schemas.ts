import { z } from 'zod';
import { idText, searchPagingSchema } from '../http.ts';
import { summarySchema } from '../notes/schemas.ts';
import { levels } from './groups.ts';

const named = z.object({ velmoraId: z.string(), firstName: z.string(), lastName: z.string() });
export const memberSchema = named.extend({ operationalRole: z.string() });

export const viewerGroupSchema = z.object({
  id: z.int(),
  level: z.enum(levels),
  levelId: z.string(),
  levelName: z.string(),
  assigned: z.boolean(),
  guest: z.boolean(),
});
export type ViewerGroup = z.output<typeof viewerGroupSchema>;

const contentPermission = z.object({ deletable: z.boolean() });
const createdByCG = z.object({ name: z.string() }).optional();

export const reactionSchema = z.object({ id: z.int(), createdBy: memberSchema });

export const commentSchema = z.object({
  id: z.int(),
  feedId: z.int(),
  content: z.string(),
  createdBy: named,
  createdByCG,
  contentPermission,
});

const chosen = z.array(z.object({ id: z.int(), answers: z.array(z.object({ id: z.int() })) }));

const metadata = { id: z.int(), feedId: z.int() };
const metadataSchema = z.discriminatedUnion('type', [
  z.object({ ...metadata, type: z.literal('SHIFT_NOTE'), feedInfo: summarySchema }),
  z.object({
    ...metadata,
    type: z.literal('POLL_DETAIL'),
    feedInfo: z.object({
      campaignId: z.int(),
      endedAt: z.string(),
      flow: z.record(z.string(), z.array(z.string())),
      questions: z.record(
        z.string(),
        z.object({
          id: z.int(),
          text: z.string(),
          itemCode: z.string(),
          required: z.boolean(),
          parentIds: z.array(z.string()),
          answerType: z.literal('SINGLE_CHOICE'),
          answers: z.array(
            z.object({ id: z.int(), text: z.string(), itemCode: z.string(), parentId: z.string() }),
          ),
        }),
      ),
      firstItemCode: z.string(),
      result: z
        .object({
          questions: z.array(
            z.object({
              id: z.int(),
              answers: z.array(z.object({ id: z.int(), selectionsCount: z.int() })),
            }),
          ),
        })
        .optional(),
    }),
  }),
  z.object({
    ...metadata,
    type: z.literal('POLL_SELECTION'),
    feedInfo: z.object({ campaignId: z.int(), questions: chosen }),
  }),
]);
export type Metadata = z.output<typeof metadataSchema>;

const tipSchema = z.object({
  tipId: z.string(),
  title: z.string(),
  category: z.string(),
  image: z.string(),
});

export const postSchema = z.object({
  id: z.int(),
  type: z.enum(['Post', 'Recognition']),
  content: z.string(),
  language: z.string().nullable(),
  createdAt: z.string(),
  createdBy: named,
  createdByCG,
  contentPermission,
  groups: z.array(viewerGroupSchema),
  medias: z.array(z.object({ id: z.int(), url: z.string() })),
  attachments: z.array(z.object({ id: z.int(), url: z.string(), fileName: z.string() })),
  tips: z.array(tipSchema),
  awardBadge: z
    .object({ title: z.string(), iconUrl: z.string(), backgroundIconUrl: z.string() })
    .optional(),
  taggedUsers: z.array(named).optional(),
  taggedGroups: z.array(viewerGroupSchema).optional(),
  feedMetadata: z.array(metadataSchema),
  commentsCount: z.int(),
  reactionsCount: z.int(),
  viewCount: z.int(),
  userReaction: reactionSchema.nullable(),
});
export type PostAnswer = z.output<typeof postSchema>;

/** What the app sends */

const mentionsSchema = z.array(
  z.strictObject({
    name: z.string(),
    velmoraId: z.string(),
    coords: z.tuple([z.int().nonnegative(), z.int().positive()]),
  }),
);
export type Mentions = z.output<typeof mentionsSchema>;

const stored = z.array(z.strictObject({ id: z.int() }));
/** Whole records come back; only their ids count. */
const chosenGroups = z.array(z.object({ id: z.int() }));
const audience = {
  groups: chosenGroups.optional(),
  customGroupViewers: z.array(z.int()).optional(),
  customGroupId: z.int().optional(),
  language: z.string().nullable(),
};

export const newPostSchema = z.discriminatedUnion('type', [
  z.strictObject({
    ...audience,
    type: z.literal('Post'),
    content: z.string(),
    mentions: mentionsSchema.optional(),
    medias: stored.max(5),
    attachments: stored.max(3),
    tips: z.array(tipSchema).max(3).optional(),
    poll: z
      .strictObject({
        endedAt: z.iso.datetime(),
        survey: z.strictObject({
          questions: z
            .array(
              z.strictObject({
                text: z.string(),
                answers: z.array(z.strictObject({ text: z.string().max(80) })).max(5),
              }),
            )
            .length(1),
        }),
      })
      .optional(),
  }),
  z.strictObject({
    ...audience,
    type: z.literal('Recognition'),
    content: z.string(),
    badgeId: z.int(),
    taggedUsers: z
      .array(z.object({ velmoraId: z.string() }))
      .max(15)
      .optional(),
    taggedGroups: chosenGroups.optional(),
  }),
]);
export type NewPost = z.output<typeof newPostSchema>;

export const newCommentSchema = z.strictObject({
  content: z.string().min(1),
  mentions: mentionsSchema.optional(),
  customGroupId: z.int().optional(),
});

export const voteSchema = z.strictObject({
  campaignId: z.int(),
  questions: z.array(z.strictObject({ id: z.int(), answers: stored.length(1) })).length(1),
});

export const uploadsSchema = z
  .array(z.strictObject({ fileName: z.string().optional(), base64data: z.string().min(1) }))
  .min(1);

export const postSearchSchema = searchPagingSchema.extend({
  storeId: idText.optional(),
  myFeeds: z.stringbool().optional(),
  groupId: idText.optional(),
  customGroupId: idText.optional(),
});

export const postParams = z.strictObject({ postId: idText });
