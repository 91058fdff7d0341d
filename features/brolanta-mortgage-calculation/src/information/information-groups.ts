export interface InformationItem {
  readonly title: string;
  /** Each entry is a paragraph. */
  readonly body: readonly string[];
}

interface InformationGroup {
  /** Translation key of the heading. */
  readonly titleId?: string;
  readonly items: readonly InformationItem[];
}

export interface InformationGroups {
  readonly groups: readonly InformationGroup[];
}
