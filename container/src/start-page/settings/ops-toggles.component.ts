/*
 * Offers a select for each operations toggle known from the manifest or from the container's
 * configuration. The list component collects the keys and passes one to each row. A row reads the
 * override for its key from the strategy and writes the choice back there, so the rows share no
 * state among themselves.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { combineLatest, map, switchMap } from 'rxjs';
import { CONTAINER_SDK_CONFIG, ContainerOpsToggleStrategy, type OpsToggleOverrideChoice } from '../../host';

/** Lets a tester override one operations notice. */
@Component({
  selector: 'cvx-ops-toggle',
  imports: [IonSelect, IonSelectOption, KitItem],
  template: `
    <kit-item>
      <h3>{{ toggleKey() }}</h3>
      <ion-select
        slot="end"
        interface="popover"
        [attr.aria-label]="toggleKey()"
        [value]="choice()"
        (ionChange)="choose($event.detail.value)"
      >
        @for (choice of notices.overrideChoices; track choice.title) {
          <ion-select-option [value]="choice">{{ choice.title }}</ion-select-option>
        }
      </ion-select>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpsToggleComponent {
  readonly toggleKey = input.required<string>();

  protected readonly notices = inject(ContainerOpsToggleStrategy);
  /**
   * Finds the choice object itself, because ion-select compares objects by identity unless told
   * otherwise. An override that matches no choice leaves the select empty. If the key changes,
   * switchMap drops the stream of the old key.
   */
  protected readonly choice = toSignal(
    toObservable(this.toggleKey).pipe(
      switchMap((key) => this.notices.getFeatureStatusOverride(key)),
      map((override) => this.notices.overrideChoices.find(({ value }) => value === override)),
    ),
    { initialValue: this.notices.overrideChoices[0] },
  );

  protected choose({ value }: OpsToggleOverrideChoice): void {
    this.notices.setOverride(this.toggleKey(), value);
  }
}

/** For testers: shows or hides operations notices on this device. */
@Component({
  selector: 'cvx-ops-toggles',
  imports: [AsyncPipe, KitCard, OpsToggleComponent],
  template: `
    <kit-card>
      @for (key of keys$ | async; track key) {
        <cvx-ops-toggle [toggleKey]="key" />
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpsTogglesComponent {
  /**
   * Nothing is listed until both sources have emitted. Merging into one object removes duplicates:
   * a and b declared with b and c configured give a, b, c. A configuration without toggles adds
   * nothing.
   */
  protected readonly keys$ = combineLatest([
    inject(ContainerOpsToggleStrategy).getManifestToggleConfiguration(),
    inject(CONTAINER_SDK_CONFIG),
  ]).pipe(map(([declared, { opsToggling }]) => Object.keys({ ...declared, ...opsToggling?.toggles }).sort()));
}
