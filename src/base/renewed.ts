import { asMap } from './shape';

/**
 * Records outlive the version of the app that wrote them, and travel between devices of several versions. What a
 * version doesn't know it hands on, and a record that is marked as newer than its own it never writes over.
 */
const VERSION = 1;

export const isNewer = (record: unknown): boolean => Number(asMap(record).v) > VERSION;

/** A stored record after a change: fields that this version doesn't know stay as they were. */
export const renewed = (stored: unknown, fields: object): unknown =>
  isNewer(stored) ? stored : { ...asMap(stored), ...fields };
