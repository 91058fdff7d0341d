/*
 * Shows the introduction with a button to start, and leaves it to the parent to open the
 * questions. If the parent says that answers are kept, a card tells the customer so, with a
 * different text for a phone than for a browser. The component changes nothing itself: it takes
 * one input, reads one property of the storage service and emits one event.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitAvatar, KitButton, KitCard, KitFooter, KitIcon, KitItem } from '@tx-q7700/kit';
import { PurposeAndExtentStorageService } from '../purpose-and-extent-storage.service';

/** Explains why the bank asks these questions. */
@Component({
  selector: 'cx1-purpose-and-extent-introduction',
  imports: [KitAvatar, KitButton, KitCard, KitFooter, KitIcon, KitItem, TranslatePipe],
  host: { class: 'kit-stack' },
  template: `
    <kit-avatar size="lg" themeColor="primary"><kit-icon customName="introduction" size="lg" /></kit-avatar>
    <div>
      <h1>{{ 'purpose-and-extent.introduction.heading' | translate }}</h1>
      <p>{{ 'purpose-and-extent.introduction.reason' | translate }}</p>
    </div>
    @if (keepsAnswers()) {
      <kit-card>
        <kit-item>
          <kit-icon slot="start" customName="autosave" />
          {{
            (isLasting ? 'purpose-and-extent.introduction.autosave-phone' : 'purpose-and-extent.introduction.autosave')
              | translate
          }}
        </kit-item>
      </kit-card>
    }
    <kit-footer>
      <button kitButton size="lg" data-testid="start" (click)="started.emit()">
        {{ 'purpose-and-extent.introduction.start' | translate }}
      </button>
    </kit-footer>
  `,
  styles: `
    div {
      display: grid;
      gap: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntroductionComponent {
  /**
   * Only chooses between the two texts on the card; whether the card appears is decided by
   * `keepsAnswers`. It can be a plain field, as the storage service sets it once.
   */
  protected readonly isLasting = inject(PurposeAndExtentStorageService).isLasting;

  /** Whether the answers are saved, so that the customer can continue later. */
  readonly keepsAnswers = input.required<boolean>();
  /**
   * Emitted on each click on the start button, without a value.
   */
  readonly started = output();
}
