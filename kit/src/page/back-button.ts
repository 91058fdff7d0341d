import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonRouterOutlet, NavController } from '@ionic/angular';
import { KitIcon } from '../icons';
import { wording } from './wording';

/** An application can provide it to handle "back" itself. Without it the page stack goes back. */
export abstract class BackButtonOverride {
  abstract navigateBack(outlet: IonRouterOutlet | undefined, nav: NavController, defaultBackHref?: string): void;
}

/**
 * The back button of a page. It goes back in the page stack, or to `defaultBackHref` if the stack has no other page.
 */
@Component({
  selector: 'kit-back-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon],
  template: `
    <button class="kit-back kit-button plain icon-only" type="button" [attr.aria-label]="label" (click)="goBack()">
      <kit-icon name="arrow-back" />
    </button>
  `,
})
export class KitBackButton {
  private readonly outlet = inject(IonRouterOutlet, { optional: true }) ?? undefined;
  private readonly navigation = inject(NavController);
  private readonly override = inject(BackButtonOverride, { optional: true });

  readonly defaultBackHref = input<string>();
  protected readonly label = wording('Tilbage', 'Back');

  protected goBack(): void {
    const address = this.defaultBackHref();
    if (this.override) {
      this.override.navigateBack(this.outlet, this.navigation, address);
    } else if (this.outlet?.canGoBack()) {
      this.navigation.setDirection('back');
      void this.outlet.pop();
    } else if (address) {
      void this.navigation.navigateBack(address);
    } else {
      // This page stack has no other page, so an outer one has to go back.
      this.navigation.back();
    }
  }
}
