import { createAction } from '@reduxjs/toolkit';
import type { TModalRequest } from './types';

export const OPEN_MODAL = 'OPEN_MODAL@Modal';
export const CLOSE_MODAL = 'CLOSE_MODAL@Modal';

/** Shows a modal, or lets it wait its turn behind the one that shows. */
export const openModal = createAction<TModalRequest>(OPEN_MODAL);

/** Ends the modal that shows; the one that waits longest comes next. */
export const closeModal = createAction(CLOSE_MODAL);

/** Pointless by now, or no longer true: takes the modal with these parameters away, or out of the queue. */
export const withdrawModal = createAction<object>('WITHDRAW_MODAL@Modal');

/** The screens that have asked are gone. Notices stay: they are still true. */
export const dropQuestions = createAction('DROP_QUESTIONS@Modal');
