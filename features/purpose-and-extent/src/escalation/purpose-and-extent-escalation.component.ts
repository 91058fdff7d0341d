/*
 * Loads the reminder's elements from the bank, hands them to the template by type and closes the
 * modal with a result that says how the customer left it. `load` either fills `elements` or sets
 * `hasFailed`, and the computed signals take their parts from `elements`. The modal closes with
 * 'postponed' when the customer puts it off, or with 'completed' once the questionnaire opened
 * from here reports that.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFailed, KitFlag, KitFooter, KitPlaceholder, ModalRef } from '@tx-q7700/kit';
import { PurposeAndExtentApiService } from '../purpose-and-extent-api.service';
import { type EscalationElement, PurposeAndExtentService } from '../purpose-and-extent.service';
import { PURPOSE_AND_EXTENT_HOST_API_SERVICE } from './purpose-and-extent-host-api';

/** Reminds the customer to answer the questionnaire before a deadline. The texts come from the bank. */
@Component({
  selector: 'cx1-purpose-and-extent-escalation',
  imports: [KitButton, KitFailed, KitFlag, KitFooter, KitPlaceholder, TranslatePipe],
  host: { class: 'kit-stack' },
  templateUrl: './purpose-and-extent-escalation.component.html',
  styles: `
    kit-flag {
      margin-bottom: var(--kit-space-xs);
    }
    .hint {
      flex: 1 0 100%;
      margin: 0;
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurposeAndExtentEscalationComponent {
  private readonly modal = inject<ModalRef<'completed' | 'postponed'>>(ModalRef);
  private readonly questionnaire = inject(PurposeAndExtentApiService);
  private readonly service = inject(PurposeAndExtentService);
  /**
   * Requested once, when the reminder is created; later clicks await the same promise.
   */
  private readonly customerId = inject(PURPOSE_AND_EXTENT_HOST_API_SERVICE)
    .getCustomerId()
    .catch(() => undefined); // the questionnaire also works without the id

  /**
   * Undefined until a reminder with at least one element has arrived.
   */
  protected readonly elements = signal<readonly EscalationElement[] | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly isAnswering = signal(false);
  /**
   * Undefined if the bank sent no flag; with several, the first one counts.
   */
  protected readonly flag = computed(() => this.elementsOf('flag').at(0));
  protected readonly heading = computed(() => this.elementsOf('page-heading').at(0));
  protected readonly paragraphs = computed(() => this.elementsOf('paragraph'));
  protected readonly footer = computed(() => this.elementsOf('navigation-footer').at(0));

  constructor() {
    // Returning false refuses the plain dismissal. The modal closes with 'postponed' instead, so
    // that the launcher has a result to pass to the host.
    this.modal.canDismiss = () => {
      this.cancelPurposeAndExtent();
      return false;
    };
    this.load();
  }

  protected load(): void {
    // Reset first, so that a new attempt does not start with the old error.
    this.hasFailed.set(false);
    this.service.getEscalation().subscribe({
      // A reminder without elements would leave the customer with no text and no button, so it
      // counts as a failure.
      next: ({ pageElements }) => (pageElements.length ? this.elements.set(pageElements) : this.hasFailed.set(true)),
      error: () => this.hasFailed.set(true),
    });
  }

  protected cancelPurposeAndExtent(): void {
    void this.modal.close('postponed');
  }

  /** Opens the questionnaire. The reminder stays open behind it until the answers are sent. */
  protected async initiatePurposeAndExtent(): Promise<void> {
    this.isAnswering.set(true);
    const result = await this.questionnaire.openModal(await this.customerId, true);
    this.isAnswering.set(false);
    // After 'close' the reminder stays, and the customer can start again or postpone.
    if (result === 'completed') await this.modal.close(result);
  }

  /**
   * The type predicate narrows the union: `elementsOf('flag')` gives elements that have an
   * `attentionLevel`.
   */
  private elementsOf<T extends EscalationElement['type']>(type: T) {
    return (this.elements() ?? []).filter(
      (element): element is Extract<EscalationElement, { type: T }> => element.type === type,
    );
  }
}
