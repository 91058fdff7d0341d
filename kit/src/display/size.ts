/**
 * Size names that rows, spinners and progress circles use as CSS classes.
 */
export type Size = 'xs' | 'sm' | 'md' | 'lg' | 'xl';
