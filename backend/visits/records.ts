import type { z } from 'zod';
import type { Brand } from '../brands.ts';
import type {
  Comment,
  daypartSchema,
  feedbackSchema,
  managerSchema,
  missedManagerSchema,
  natureSchema,
  statusSchema,
} from './schemas.ts';

/** Who did it, by user name, and when. */
export type Stamp = { by: string; at: string };

export type Photo = Stamp & {
  id: number;
  fileName: string;
  photoLabel: string;
  /** Of the picture itself. Photos from before the world began have none. */
  sha256?: string;
};

export type Visitor = { userName: string; velmoraId: string; firstName: string; lastName: string };

/** What a list tells of a visit. */
export type VisitHead = {
  id: number;
  visitTypeName: string;
  brand: Brand;
  /** A visit without a restaurant is one of a country, or of one of its franchisees. */
  storeId?: number;
  countryIsoCode: string;
  aisOrganizationId?: number;
  visitor: Visitor;
  status: z.output<typeof statusSchema>;
  testVisit: boolean;
  type?: z.output<typeof natureSchema>;
  daypart?: z.output<typeof daypartSchema>;
  mod?: z.output<typeof managerSchema>;
  modMissedReason?: z.output<typeof missedManagerSchema>;
  createdAt: string;
  startedAt?: string;
  finishedAt?: string;
  completedAt?: string;
  /** Codes of what a Smart Visit looks at. */
  focusAreas?: string[];
};

export type Visit = VisitHead & {
  /** By standard. */
  answers: Record<number, Stamp & { picklists: number[]; subPicklists: number[] }>;
  /** By the id of the standard, picklist or sub-picklist, like the photos. */
  comments: Record<number, Stamp & { comment: Comment }>;
  photos: Record<number, Photo[]>;
  recognition?: { comment?: string; photo?: Photo };
  feedbacks?: z.output<typeof feedbackSchema>[];
  failure?: { comment: string; photo?: Photo };
};
