/*
 * Shows the welcome modal and closes it with a result that tells the opener whether to remove the
 * card. Both ways out share one private method and differ in a single flag.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DESKTOP, KitButton, mediaQuery, ModalRef } from '@tx-q7700/kit';
import type { UserProfile } from '../../../core/contract';

export interface WelcomeModalResult {
  /**
   * True from closeCard and false from getStarted, so starting keeps the card on the page.
   */
  readonly shouldDismiss: boolean;
  readonly cardId: string;
}

/** Shows a new customer what he can do in the app. The modal has no header. */
@Component({
  selector: 'tmq-welcome-overview-card-modal',
  imports: [KitButton, TranslatePipe],
  templateUrl: './welcome-card-modal.component.html',
  styleUrl: './welcome-card-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeCardModalComponent {
  /**
   * Optional, so the component can also be created outside a modal. Closing then does nothing.
   */
  private readonly modal = inject<ModalRef<WelcomeModalResult>>(ModalRef, { optional: true });
  private readonly isWide = mediaQuery(DESKTOP);
  readonly profile = input<UserProfile>();
  readonly cardId = input('');

  protected readonly picture = computed(
    () => `url("assets/images/welcome-background${this.isWide() ? '-large' : ''}.png")`,
  );

  closeCard(): void {
    this.close(true);
  }

  getStarted(): void {
    this.close(false);
  }

  private close(shouldDismiss: boolean): void {
    // Hands back the id it was given, so the opener knows which card to dismiss.
    void this.modal?.close({ shouldDismiss, cardId: this.cardId() });
  }
}
