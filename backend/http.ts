import type { IncomingMessage, ServerResponse } from 'node:http';
import type {
  FastifyBaseLogger,
  FastifyInstance,
  FastifyRequest,
  FastifySchemaCompiler,
  FastifyTypeProvider,
  RawServerDefault,
} from 'fastify';
import { z } from 'zod';

/** Lets Fastify take the types of requests and answers from their zod schemas. */
interface ZodTypes extends FastifyTypeProvider {
  validator: this['schema'] extends z.ZodType ? z.output<this['schema']> : unknown;
  serializer: this['schema'] extends z.ZodType ? z.input<this['schema']> : unknown;
}

export type Backend = FastifyInstance<
  RawServerDefault,
  IncomingMessage,
  ServerResponse,
  FastifyBaseLogger,
  ZodTypes
>;

/** An answer other than success. The app reads `message`, and shows it. */
export class Refusal extends Error {
  readonly statusCode: number;

  constructor(statusCode: number, message: string) {
    super(message);
    this.statusCode = statusCode;
  }
}

const reasonsOf = (error: z.ZodError) =>
  error.issues
    .map(({ path, message }) => `${path.join('.') || 'as a whole'}: ${message}`)
    .join('; ');

export const compileRequestSchema: FastifySchemaCompiler<z.ZodType> =
  ({ schema, httpPart }) =>
  (data) => {
    const result = schema.safeParse(data);
    return result.success
      ? { value: result.data }
      : { error: new Refusal(400, `The ${httpPart} doesn't fit. ${reasonsOf(result.error)}`) };
  };

type AnswerRoute = { schema: z.ZodType; method: string; url: string };

/** Sends only what the schema names, so that records may hold more than the app may see. */
export function compileAnswerSchema({ schema, method, url }: AnswerRoute) {
  return (data: unknown) => {
    const result = schema.safeParse(data);
    if (result.success) return JSON.stringify(result.data);
    throw new Error(`The answer of ${method} ${url} doesn't fit. ${reasonsOf(result.error)}`);
  };
}

/** An id in a path or a query, where everything is text. */
export const idText = z.coerce.number().int().positive();
export const storeIdParams = z.strictObject({ storeId: idText });

/** Which part of a long list is asked for. */
export const pagingSchema = z.strictObject({
  offset: z.coerce.number().int().nonnegative(),
  pageSize: idText,
});
/** The same where a list without an offset begins at its beginning. */
export const searchPagingSchema = pagingSchema.extend({
  offset: pagingSchema.shape.offset.default(0),
});

/** That part of the list, and how long the whole of it is. */
export const pageOf = <Item>(
  items: readonly Item[],
  { offset, pageSize }: z.output<typeof pagingSchema>,
) => ({ items: items.slice(offset, offset + pageSize), totalElements: items.length });

/** Where the back end is, as the app has called it. */
export const originOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;
