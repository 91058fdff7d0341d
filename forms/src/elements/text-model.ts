import type { PageElementModel } from '../models';

/** An element that shows a text. */
export interface TextModel extends PageElementModel {
  text: string;
}
