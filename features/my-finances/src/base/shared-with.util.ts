import type { WealthState } from '../contract/state';
import type { ViewInfo } from '../contract/views';

type View = Partial<Pick<ViewInfo, 'sharedWith'>> | null | undefined;

/** Reads the other customer of a shared view. */
export const SharedWithUtil = {
  /** The name that is shown on the screen. */
  getCustomerIdentifier(view: View): string {
    return view?.sharedWith?.[0]?.identifier ?? '';
  },

  getCustomerId(view: View): string | undefined {
    return view?.sharedWith?.[0]?.customerId;
  },

  getSharedWithCustomerId({ currentView }: Pick<WealthState, 'currentView'>): string | undefined {
    return SharedWithUtil.getCustomerId(currentView);
  },

  truncateName(name: string, limit = 15): string {
    return name.length <= limit ? name : `${name.slice(0, limit)}...`;
  },
};
