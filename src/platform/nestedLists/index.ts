/** Phones have lists within lists as they are. */
export {};
