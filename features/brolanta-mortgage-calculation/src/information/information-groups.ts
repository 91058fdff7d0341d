export interface InformationItem {
  readonly title: string;
  /** One paragraph each. */
  readonly body: readonly string[];
}

interface InformationGroup {
  /** Key of the heading. */
  readonly titleId?: string;
  readonly items: readonly InformationItem[];
}

export interface InformationGroups {
  readonly groups: readonly InformationGroup[];
}
