import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitIcon, KitPage } from '@tx-q7700/kit';
import { ExplicitLogoutService, MenuItemsService } from '../../core';
import { MenuListComponent } from './menu-list.component';

/** The menu on a phone, with all pages that have no tab of their own. */
@Component({
  selector: 'tmq-menu-page',
  imports: [KitButton, KitIcon, KitPage, MenuListComponent, TranslatePipe],
  template: `
    <kit-page [title]="'menu.title' | translate" hideBackButton>
      <div slot="actions">
        <button kitButton attentionLevel="3" size="sm" (click)="logout()">
          <kit-icon name="log-out" />
          {{ 'menu.logout' | translate }}
        </button>
      </div>
      <tmq-menu-list class="kit-stack" [sections$]="sections$" />
      <span class="kit-logo" role="img" [attr.aria-label]="'home.logo-alt' | translate"></span>
    </kit-page>
  `,
  styles: `
    .kit-logo {
      justify-self: center;
    }
    /* Leaves more space for the heading on a small phone, especially with large text. */
    @media (max-width: 360px) {
      button.kit-button {
        padding-inline: 0.5rem;
      }
      button > kit-icon {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuPageComponent {
  private readonly explicitLogout = inject(ExplicitLogoutService);
  protected readonly sections$ = inject(MenuItemsService).getMobileMenuSections();

  protected logout(): void {
    this.explicitLogout.logOut();
  }
}
