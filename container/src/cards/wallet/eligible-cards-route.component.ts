import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  createEnvironmentInjector,
  EnvironmentInjector,
  inject,
  Injectable,
} from '@angular/core';
import { provideCardData } from '../data/provide-card-data';
import { ApplePayEligibleForProvisioningComponent } from './eligible-cards-modal.component';
import { provideWallet } from './provide-wallet';

/** Creates the store of the modal, because the route of a modal can't have providers that are loaded with it. */
@Injectable({ providedIn: 'root' })
class CardStore {
  readonly injector = createEnvironmentInjector([provideCardData(), provideWallet()], inject(EnvironmentInjector));
}

/** The route of the modal with the cards for Apple Pay, which can be opened from anywhere in the app. */
@Component({
  selector: 'tmq-eligible-cards-route',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="modal; environmentInjector: injector" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EligibleCardsRouteComponent {
  protected readonly injector = inject(CardStore).injector;
  protected readonly modal = ApplePayEligibleForProvisioningComponent;
}
