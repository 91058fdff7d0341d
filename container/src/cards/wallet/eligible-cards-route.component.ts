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

/** The route of a modal can't bring providers that load with it, so the modal has its store from here. */
@Injectable({ providedIn: 'root' })
class CardStore {
  readonly injector = createEnvironmentInjector([provideCardData(), provideWallet()], inject(EnvironmentInjector));
}

/** The modal with the cards for Apple Pay, from anywhere in the app. */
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
