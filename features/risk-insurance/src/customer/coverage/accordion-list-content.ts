import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { Insurance } from '../../contract';

/** A group of insurances that cover the same. The bank has made the sums. */
export interface AccordionListContent {
  /** A translation key, as `subtitle`. */
  title: string;
  subtitle?: string;
  amount?: Amount;
  /** Stands above `amount`. */
  monthlyAmount?: Amount;
  /** The sum of all years; stands below `amount`. */
  lumpAmount?: Amount;
  insurances: readonly Insurance[];
  iconName?: string;
  /** One of the application's own icons. */
  customIconName?: string;
}
