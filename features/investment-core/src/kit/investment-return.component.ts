/** `cx3-investment-return`: a gain or loss, as all over the app. */
export { KitReturn as InvestmentReturnComponent } from '@tx-q7700/kit';
