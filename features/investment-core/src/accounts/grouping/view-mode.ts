import type { ListItemViewMode } from '../../gateway';

/** Where there is no room for tables. */
export const narrow = { breakpoints: ['sm', 'md', 'lg'] } as const;

/** Whoever has not chosen yet gets short lists. */
export const viewModeOf = (saved: unknown): ListItemViewMode => (saved === 'extended' ? saved : 'simple');
