/*
 * Renders a notice with a title, a message and, if it may be closed, a button. The constructor
 * starts loading the icon and sets the rule for closing, and ngOnInit then reports the notice to
 * telemetry. One computed value decides both whether the button appears and whether the modal may
 * be dismissed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID, type OnInit } from '@angular/core';
import { IconRegistryService, KitButton, KitEmptyState, ModalRef } from '@tx-q7700/kit';
import { TelemetryService } from '../telemetry/telemetry.service';
import type { OpsToggleStatus } from './ops-toggle-status';

/** Tells the customer that a feature has temporary problems. */
@Component({
  selector: 'cvx-ops-toggle-modal',
  imports: [KitButton, KitEmptyState],
  template: `
    <kit-empty-state
      class="kit-pre-line"
      customIconName="maintenance"
      themeColor="warning"
      [title]="featureStatus().title"
      [subtitle]="featureStatus().message"
    >
      @if (isDismissible()) {
        <button kitButton class="ok-btn" themeColor="success" (click)="modal.close()">{{ closeText }}</button>
      }
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpsToggleModalComponent implements OnInit {
  readonly featureKey = input.required<string>();
  readonly featureStatus = input.required<OpsToggleStatus>();
  readonly blockingModalDismissible = input(true);

  protected readonly modal = inject(ModalRef);
  /**
   * A locale such as en-GB gives Close, while da and every other locale that doesn't start with en
   * give Luk.
   */
  protected readonly closeText = inject(LOCALE_ID).startsWith('en') ? 'Close' : 'Luk';
  /**
   * Only a closed feature with the flag off locks the notice: false || !true is false. If the
   * feature still works, the flag has no effect: false || !false is true.
   */
  protected readonly isDismissible = computed(() => this.blockingModalDismissible() || !this.featureStatus().blocking);
  private readonly telemetry = inject(TelemetryService);

  constructor() {
    // Each application has its own icon registry, and any of them may show the notice.
    const icons = inject(IconRegistryService);
    import('./maintenance-icon').then(
      ({ maintenance }) => icons.addIcons([{ name: 'maintenance', svg: maintenance }]),
      () => undefined, // without the icon, the text is enough
    );
    // Required inputs throw if they are read in the constructor, so this has to be a function that
    // reads them when it is called.
    this.modal.canDismiss = () => this.isDismissible();
  }

  ngOnInit(): void {
    const { blocking } = this.featureStatus();
    this.telemetry.trackUserAction({ type: 'cx0_ops_toggle_shown', blocking, feature: this.featureKey() });
  }
}
