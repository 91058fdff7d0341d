/*
 * Describes the texts that the server sends: a drawer holds sections, and a section can combine a
 * heading, a description, bullet points and rows of details.
 */
import type { DetailItem } from './display';

export enum HeaderSize {
  H1 = 'H1',
  H2 = 'H2',
  H3 = 'H3',
  H4 = 'H4',
  H5 = 'H5',
  H6 = 'H6',
}

/** The style of a button. Primary buttons are highlighted. */
export enum ButtonType {
  Primary = 'PRIMARY',
  Secondary = 'SECONDARY',
}

export interface TextSection {
  title?: string | null;
  description?: string | null;
  /** Bullet points. */
  list?: (string | { text?: string; title?: string })[] | null;
  items?: DetailItem[] | null;
  /**
   * Without a config, the specs expect an H4 heading that is aligned to the left.
   */
  textSectionConfig?: { headerSize?: HeaderSize | null; titlePosition?: 'LEFT' | 'CENTER' | 'RIGHT' | null } | null;
}

export interface TextDrawer {
  title: string;
  sections: TextSection[];
  drawerControl?: { text?: string | null; showIcon?: boolean | null } | null;
}
