/*
 * Leads the customer to the health declaration, or shows nothing if the list is missing or empty.
 * The bank's number decides between a route inside the app and a direct link to the first
 * declaration. A click on the direct link is tracked and then handed to `LinkingService`; the
 * template prevents the browser's own navigation, which would otherwise open the address a second
 * time.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, BANK_INFO_API, LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { KitIcon, KitSectionHeader } from '@tx-q7700/kit';
import type { HealthDeclaration } from '../data';
import { PensionTrackingService } from '../shared/pension-tracking.service';

const ORVL = 42;

/** A link to the health declaration. For the bank `ORVL` it leads to a page that explains them first. */
@Component({
  selector: 'health-declarations',
  imports: [KitIcon, KitSectionHeader, RouterLink, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-xs);
      justify-items: start;
      overflow-wrap: anywhere;
    }
  `,
  template: `
    @if (healthDeclarations()?.length) {
      @if (isOrvl) {
        <kit-section-header
          [title]="'health-declarations.orvl.title' | translate"
          [subtitle]="'health-declarations.orvl.short-explanation' | translate"
        />
        <a class="kit-link" routerLink="/orvl-health-declarations">
          {{ 'health-declarations.orvl.link-text' | translate }}
        </a>
      } @else {
        <kit-section-header
          [title]="'health-declarations.title' | translate"
          [subtitle]="'health-declarations.short-explanation' | translate"
        />
        <a
          class="kit-link"
          target="_blank"
          rel="noopener"
          [href]="healthDeclarations()![0].url"
          (click)="$event.preventDefault(); openLinkInWebView(healthDeclarations()![0])"
        >
          {{ 'health-declarations.link-text' | translate }}
          <kit-icon name="external-link" size="xs" />
        </a>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HealthDeclarationsComponent {
  private readonly links = inject(LinkingService);
  private readonly tracking = inject(PensionTrackingService);
  /**
   * Outside the bank `ORVL` only the first entry is used, and further ones aren't shown. The `!`
   * in the template relies on the surrounding check of `length`.
   */
  readonly healthDeclarations = input<readonly HealthDeclaration[]>();
  /**
   * Read once when the component is created. It is a plain value and no signal, so the choice of
   * branch stays fixed for the component's lifetime.
   */
  protected readonly isOrvl = inject(ApiAcquisitionService).getApiSync(BANK_INFO_API).getBankNumber() === ORVL;

  protected openLinkInWebView({ url }: HealthDeclaration): void {
    this.tracking.trackUserAction({ type: 'prg_pension_savings_user_clicked_health_declaration_link' });
    // The result isn't awaited, so the click handler ends before the link has opened.
    void this.links.open(url, LinkType.HttpNewWindow);
  }
}
