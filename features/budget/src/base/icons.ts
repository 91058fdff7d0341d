import type { CustomIcon } from '@tx-q7700/kit';

export const customIconSettings: readonly CustomIcon[] = [];
