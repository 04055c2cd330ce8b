import { translate } from '@/i18n/translate';
import { ResponseError } from '../responseError';

class Unsettled extends ResponseError {
  readonly details: string;

  constructor(name: 'unclear' | 'arrivedBefore') {
    super(translate(`mobile.common.${name}.title`));
    this.details = translate(`mobile.common.${name}.subtitle`);
  }
}

/** Nobody knows yet whether it has arrived. Nothing is promised, and nothing else sent. */
export class NobodyKnows extends Unsettled {
  constructor() {
    super('unclear');
  }
}

/** What was sent first has arrived; what its author has changed since isn't part of it. */
export class ArrivedBefore extends Unsettled {
  constructor() {
    super('arrivedBefore');
  }
}

/** What a notice of it says. */
export const toNotice = ({ message, details }: Unsettled) => ({
  title: message,
  subtitle: details,
});

/** Neither is a failure to save something: who is told must not take it for one. */
export const isUnsettled = (error: unknown): error is Unsettled => error instanceof Unsettled;
