import type { ListItemViewMode } from '../../gateway';

/** The screen sizes that are too narrow for tables. */
export const narrow = { breakpoints: ['sm', 'md', 'lg'] } as const;

/** The short list is the default. */
export const viewModeOf = (saved: unknown): ListItemViewMode => (saved === 'extended' ? saved : 'simple');
