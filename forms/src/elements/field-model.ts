import type { PageElementModel } from '../models';

/** An element for a typed answer. */
export interface FieldModel extends PageElementModel {
  key: string;
  label: string;
}
