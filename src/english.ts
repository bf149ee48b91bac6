/** The part of the app for English. */
import { enterAreas } from './areas';
import { enterPack } from './base/packs';
import * as english from './english/area';

enterAreas([english]);
enterPack('english', {});
