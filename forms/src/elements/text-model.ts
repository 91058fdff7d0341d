import type { PageElementModel } from '../models';

/** An element that only shows a text. */
export interface TextModel extends PageElementModel {
  text: string;
}
