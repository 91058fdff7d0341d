/*
 * Lets the customer search for an address, choose one of the suggestions and add it as a home.
 * Typed text goes to DawaSearchService, whose viewModel$ brings back both the suggestions and the
 * outcome of the add flow. The choice itself lives in signals here, and the add button stays
 * disabled without one. The component closes the drawer only when the flow succeeds; otherwise the
 * drawer stays open and the template shows the reason from behaviours.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFooter,
  KitFormField,
  KitInput,
  KitItem,
  KitSpinner,
  KitTitle,
  ModalRef,
} from '@tx-q7700/kit';
import { isUnanswered } from '../base/contract';
import { LivingOutOfHoursComponent } from '../base/inputs/living-out-of-hours.component';
import { LivingTelemetryClickDirective } from '../base/telemetry/living-telemetry-click.directive';
import type { DawaAddress } from './contract';
import { DawaSearchService } from './dawa-search.service';

/** Drawer to search for an address and add the home. */
@Component({
  selector: 'qzl-dawa-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    KitButton,
    KitCard,
    KitEmptyState,
    KitFooter,
    KitFormField,
    KitInput,
    KitItem,
    KitSpinner,
    KitTitle,
    LivingOutOfHoursComponent,
    LivingTelemetryClickDirective,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    @if (viewModel(); as viewModel) {
      <kit-title>{{ 'dawaSearch_header' | translate }}</kit-title>
      @if (isAddingHome()) {
        <div class="adding"><kit-spinner /></div>
      }
      <div class="search" [style.display]="isAddingHome() ? 'none' : null">
        <kit-form-field [label]="'dawaSearch_question' | translate">
          <!-- eslint-disable @angular-eslint/template/no-autofocus -- the drawer opens to type here -->
          <input
            #field
            kitInput
            autofocus
            size="lg"
            data-testid="address-input"
            [placeholder]="'dawaSearch_placeholder' | translate"
            [value]="selectedAddress()"
            (input)="search(field.value)"
            (focus)="addresses.clearState()"
          />
        </kit-form-field>
        @if (viewModel.addresses.length) {
          <kit-card class="addresses">
            @for (suggestion of viewModel.addresses; track suggestion.id) {
              <kit-item selectable data-testid="address" (click)="choose(suggestion)">
                <h3>{{ suggestion.address }}</h3>
              </kit-item>
            }
          </kit-card>
        }
      </div>
      <div aria-live="polite">
        @if (viewModel.behaviours.homeNotAdded) {
          <kit-empty-state
            iconName="warning"
            themeColor="warning"
            [subtitle]="'dawaSearch_cannotAddHomeMsg' | translate"
          />
        }
        @if (viewModel.behaviours.error; as error) {
          <kit-empty-state
            iconName="warning"
            themeColor="warning"
            [subtitle]="(isUnanswered(error) ? 'dawaSearch_unknownMsg' : 'dawaSearch_errorMsg') | translate"
          />
        }
        @if (viewModel.behaviours.outOfHours) {
          <qzl-living-out-of-hours paddingTop="0%" />
        }
      </div>
      <kit-footer>
        <button
          kitButton
          data-testid="add-home"
          qzlTelemetryClick="tilfoej_bolig_modal_save_btn"
          [disabled]="!selectedResponse() || isAddingHome()"
          (click)="addHome()"
        >
          {{ 'dawaSearch_header' | translate }}
        </button>
      </kit-footer>
    }
  `,
  styles: `
    .search {
      display: grid;
      gap: var(--kit-space-xs);
    }
    .search input {
      text-overflow: ellipsis;
    }
    .addresses {
      max-height: 60vh;
      overflow-y: auto;
    }
    .adding {
      display: grid;
      place-items: center;
      min-height: 40vh;
    }
  `,
})
export class DawaSearchComponent {
  protected readonly addresses = inject(DawaSearchService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  protected readonly isUnanswered = isUnanswered;
  /**
   * Undefined until both sources of the service's stream have emitted, so the template renders
   * nothing before that.
   */
  protected readonly viewModel = toSignal(this.addresses.viewModel$);
  /** The text in the search field after the customer has chosen an address. */
  protected readonly selectedAddress = signal('');
  /**
   * Only choose puts an address here, so text that merely looks like an address can't be added.
   */
  protected readonly selectedResponse = signal<DawaAddress | undefined>(undefined);
  /**
   * While true, the template hides the search block instead of removing it, so the field and its
   * text are still there after a refusal.
   */
  protected readonly isAddingHome = signal(false);

  constructor() {
    // The field exists only after rendering, and the focus waits until the modal has been
    // presented. Without a modal the whole chain is skipped.
    afterNextRender(() => void this.modal?.presented.then(() => this.field()?.nativeElement.focus()));
    // The search text and the flow's outcome are held outside this component, so without this a
    // drawer opened later could start with old suggestions or an old message.
    this.destroyRef.onDestroy(() => {
      this.addresses.clearSearch();
      this.addresses.clearState();
    });
  }

  /**
   * Editing the text drops an earlier choice, which disables the add button until the customer
   * chooses again. Otherwise the button could add an address other than the one in the field.
   */
  protected search(text: string): void {
    this.selectedAddress.set(text);
    this.selectedResponse.set(undefined);
    this.addresses.queryBy(text);
  }

  protected choose(suggestion: DawaAddress): void {
    this.selectedResponse.set(suggestion);
    this.selectedAddress.set(suggestion.address);
    // Empties the suggestions through the service and not through search(''), which would also
    // drop the choice just made.
    this.addresses.clearSearch();
  }

  protected addHome(): void {
    const address = this.selectedResponse();
    if (!address) return;
    // Set before subscribing: if the flow finished at once, setting it afterwards would leave the
    // spinner on.
    this.isAddingHome.set(true);
    // The stream ends after one result, so each press handles one outcome.
    this.addresses.addHome(address).subscribe(({ succeeded }) => {
      this.isAddingHome.set(false);
      if (succeeded) void this.modal?.close();
    });
  }
}
