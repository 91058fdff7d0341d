/*
 * Joins the features that can be toggled with their current values and renders a switch for each.
 * A change goes straight to the toggling service, and the list is built again when that service
 * emits, so the component keeps no copy of the state.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { KitButton, KitCard, KitItem } from '@tx-q7700/kit';
import { combineLatest, map } from 'rxjs';
import { ContainerFeatureTogglingService } from '../../host';

/** For testers: switches features on and off on this device. */
@Component({
  selector: 'cvx-feature-toggles',
  imports: [AsyncPipe, IonToggle, KitButton, KitCard, KitItem],
  host: { class: 'kit-stack' },
  template: `
    <button
      kitButton
      attentionLevel="3"
      [disabled]="(hasDeviceToggles$ | async) === false"
      (click)="toggling.clearDeviceToggles()"
    >
      Reset feature toggles
    </button>
    <kit-card>
      @for (feature of features$ | async; track feature.featureId) {
        <kit-item [title]="feature.description">
          <h3>{{ feature.title }}</h3>
          <p>{{ feature.description }}</p>
          <ion-toggle
            slot="end"
            [attr.aria-label]="feature.title"
            [checked]="feature.enabled"
            (ionChange)="toggle(feature, $event.detail.checked)"
          />
        </kit-item>
      }
    </kit-card>
  `,
  styles: `
    button {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeatureTogglesComponent {
  protected readonly toggling = inject(ContainerFeatureTogglingService);
  /**
   * Until the first value arrives the async pipe gives null, which is not false, so the reset
   * button starts enabled.
   */
  protected readonly hasDeviceToggles$ = this.toggling.hasDeviceToggles();
  /**
   * Stays silent until both sources have emitted. A feature without an entry in the toggles gets
   * undefined as its state.
   */
  protected readonly features$ = combineLatest([
    this.toggling.getTogglableFeatures(),
    this.toggling.getFeatureToggles(),
  ]).pipe(
    map(([features, toggles]) =>
      features.map((feature) => ({ ...feature, enabled: toggles[feature.featureId] as boolean | undefined })),
    ),
  );

  /** The switch also emits when it is changed by code. */
  protected toggle({ featureId, enabled }: { featureId: string; enabled?: boolean }, isOn: boolean): void {
    // A switch that merely follows the list reports the value it was given, and that must not be
    // stored as a choice. If enabled is undefined, false counts as a change too.
    if (isOn !== enabled) this.toggling.toggleFeature(featureId, isOn);
  }
}
