/** `cx3-investment-return`: a gain or loss. The general kit's component has this selector, too. */
export { KitReturn as InvestmentReturnComponent } from '@tx-q7700/kit';
