import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, ModalRef } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../../core/contract';

/** Opens the national e-consent service in a new tab. After that, the button to close the modal is highlighted. */
@Component({
  selector: 'qzl-e-consent-web-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      iconName="information"
      themeColor="medium"
      [title]="'livingSite_eConsentModal_title' | translate"
      [subtitle]="'livingSite_eConsentModal_subtitle' | translate"
    />
    <div class="buttons">
      <button
        kitButton
        expand
        data-testid="close-btn"
        [attentionLevel]="userVisitedEConsent() ? '1' : '3'"
        (click)="modal.close()"
      >
        {{ 'livingSite_eConsentModal_closeBtn' | translate }}
      </button>
      <button
        kitButton
        expand
        data-testid="give-e-consent-btn"
        [attentionLevel]="userVisitedEConsent() ? '3' : '1'"
        (click)="visit()"
      >
        {{ 'livingSite_eConsentModal_giveEConsent' | translate }}
      </button>
    </div>
  `,
  styles: `
    .buttons {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 8rem), 1fr));
      gap: var(--kit-space-s);
    }
  `,
})
export class EConsentWebModalComponent {
  private readonly address = inject(ENVIRONMENT).eConsentUrl;
  private readonly links = inject(LinkingService);
  protected readonly modal = inject(ModalRef);
  protected readonly userVisitedEConsent = signal(false);

  protected visit(): void {
    this.userVisitedEConsent.set(true);
    void this.links.open(this.address, LinkType.HttpNewWindow);
  }
}
