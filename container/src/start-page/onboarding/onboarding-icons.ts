import { inject } from '@angular/core';
import { IconRegistryService } from '@tx-q7700/kit';

/** Icons that the kit doesn't have. Slides and items that use them set `customIcon`. */
const icons = [{ name: 'mobile-desktop', svg: 'assets/icons/onboarding/mobile-desktop.svg' }];

export function addOnboardingIcons(): void {
  inject(IconRegistryService).addIcons(icons);
}
