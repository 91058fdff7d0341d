import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { Insurance } from '../../contract';

/** A group of insurances of the same kind. The sums come from the bank. */
export interface AccordionListContent {
  /** A translation key, like `subtitle`. */
  title: string;
  subtitle?: string;
  amount?: Amount;
  /** Shown above `amount`. */
  monthlyAmount?: Amount;
  /** The sum over all years. Shown below `amount`. */
  lumpAmount?: Amount;
  insurances: readonly Insurance[];
  iconName?: string;
  /** The name of one of the application's own icons. */
  customIconName?: string;
}
