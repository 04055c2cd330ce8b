import * as expo from '../../node_modules/expo-modules-core/build/polyfill/CoreModule.js';

/** What native code is called with, its interface says: each function names what it takes. */
export type NativeFunction = { answer(...args: unknown[]): unknown }['answer'];

/** What modules answer where "nothing" won't do, by module and member. */
export type Answers = Record<string, Record<string, unknown>>;

/** A part of the device: its share of React Native's modules and of Expo's. */
export type Facility = { modules?: Answers; expoModules?: Answers };

/** Tells the app of something that has happened on the device. */
export type Emit = (event: string, body: unknown) => void;

/** What the native halves of objects that the app holds descend from. */
export class SharedObject extends expo.SharedObject<Record<never, never>> {}
