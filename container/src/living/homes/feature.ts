/*
 * Registers the residence and calculator icons, which the living feature declares too.
 */
import type { Feature } from '../../core/contract';

export const homes: Feature = {
  icons: [
    { name: 'residence', svg: 'assets/qz-living/icons/residence.svg' },
    { name: 'calculator', svg: 'assets/qz-living/icons/calculator.svg' },
  ],
};
