import type { ComponentType } from 'react';

import type { Reply } from '../backEnd';

/** A place of the app that sends something. */
export interface SendingPlace {
  /** The place as a tester would name it. */
  place: string;
  /** The last part of the path to which the record is sent. */
  sentTo: string;
  Screen: ComponentType<never>;
  /** The parameters of the route; for an editor, with the record as the user tapped it. */
  params: object;
  /** What the server answers now, by the end of the path. */
  answers: Record<string, Reply>;
  /** Changes one value, through the labels that a person sees; in several steps if each draws the next one's control. */
  change: (() => void) | (() => void)[];
  /** The header's action that saves, or a press that does. */
  save: string | (() => void);
}

/** A place that sends a whole record, with what a colleague has changed in it since it was tapped. */
export interface Place extends SendingPlace {
  /** What the colleague changed, as the request must contain it. */
  kept: object;
  /** What the user changed, as the request must contain it. */
  changed: object;
  /** The changed values as the server stores them, with the identifier of their record. */
  stored?: { Id: number; [field: string]: unknown };
  /** Puts the value back, if it isn't a text. */
  putBack?: () => void;
  /** A switch or a star: it can't be saved without a change. */
  isImmediate?: boolean;
  /** How many requests read the record again before it is sent; 1 by default. */
  readings?: number;
}
