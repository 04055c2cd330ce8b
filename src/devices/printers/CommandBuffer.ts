import { joinBytes } from '../bytes';

/** What a printer is to be told: it waits here until everything is sent at once. */
export class CommandBuffer {
  private parts: (string | ArrayLike<number>)[] = [];

  /** Texts are sent with one byte for each character. */
  add(...parts: (string | ArrayLike<number>)[]) {
    this.parts.push(...parts);
  }
  clear() {
    this.parts = [];
  }
  get bytes() {
    return joinBytes(...this.parts);
  }
}
