import { type Insurance, type InsurancePremium, type PremiumClassType } from '../contract';

/** What an insurance costs, if it is paid at this rate. */
export function premiumOf({ details }: Insurance, rate: PremiumClassType): InsurancePremium | undefined {
  return details?.premium?.classType === rate ? details.premium : undefined;
}
