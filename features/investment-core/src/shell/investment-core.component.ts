/*
 * Renders the root of the pages and reports the `visible` input to `AppCoreService`.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { AppCoreService } from './app-core.service';

/** The root component, which contains the pages of this application. */
@Component({
  selector: 'cx3-investment-core',
  imports: [MicroFrontendRootComponent],
  template: '<cvx-mf-root />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentCoreComponent {
  readonly visible = input<boolean>();

  constructor() {
    const appCore = inject(AppCoreService);
    // Runs again when `visible` changes. Until the input is set it is undefined, which
    // `setIsVisible` ignores.
    effect(() => appCore.setIsVisible(this.visible()));
  }
}
