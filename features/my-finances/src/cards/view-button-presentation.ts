import type { ThemeColor } from '@tx-q7700/kit';
import type { ViewInfo } from '../contract/views';

/** The badge that shows an adviser the state of a view. */
export interface ViewPresentation {
  iconName: string;
  /** Whether the icon is one of the application's own. */
  isCustomIcon: boolean;
  color: ThemeColor;
}

export const ViewButtonPresentation = {
  DRAFT_REJECTED: { iconName: 'close', isCustomIcon: false, color: 'danger' },
  /** The customer has not answered yet. */
  DRAFT_WAITING: { iconName: 'clock', isCustomIcon: false, color: 'warning' },
  DRAFT_CREATED: { iconName: 'edit', isCustomIcon: false, color: 'primary' },
  CUSTOMER_VIEW_EDITABLE: { iconName: 'view-editable', isCustomIcon: true, color: 'success' },
  CUSTOMER_VIEW_READONLY: { iconName: 'view-readonly', isCustomIcon: true, color: 'medium' },
} as const satisfies Record<string, ViewPresentation>;

export function getViewPresentation({ type, status, hasActiveBankConsent }: ViewInfo): ViewPresentation {
  if (type !== 'ADVISOR')
    return hasActiveBankConsent
      ? ViewButtonPresentation.CUSTOMER_VIEW_EDITABLE
      : ViewButtonPresentation.CUSTOMER_VIEW_READONLY;
  if (status === 'REJECTED') return ViewButtonPresentation.DRAFT_REJECTED;
  return status === 'WAITING' ? ViewButtonPresentation.DRAFT_WAITING : ViewButtonPresentation.DRAFT_CREATED;
}
