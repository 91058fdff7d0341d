import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonRouterOutlet, NavController } from '@ionic/angular';
import { KitIcon } from '../icons';
import { wording } from './wording';

/** Provided by an application that goes back in its own way; without it the page stack is popped. */
export abstract class BackButtonOverride {
  abstract navigateBack(outlet: IonRouterOutlet | undefined, nav: NavController, defaultBackHref?: string): void;
}

/** The back button of a page, shown while a page stack can go back or a default address is set. */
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
      // This stack holds no other page, so one further out has to go back.
      this.navigation.back();
    }
  }
}
