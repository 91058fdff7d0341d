import type { PageElementModel } from '../models';

/** An element with a text field. */
export interface FieldModel extends PageElementModel {
  key: string;
  label: string;
}
