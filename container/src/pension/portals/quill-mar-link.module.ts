/*
 * Puts a link to the pension partner's pages into a portal. The module provides the component as
 * the portal's root and passes the name `quillMarLink` to its base class. A click goes to the
 * linking service, while the anchor keeps a real `href` for the browser's own functions, such as
 * copying the address.
 */
import { ChangeDetectionStrategy, Component, inject, Injector, NgModule } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitIcon } from '@tx-q7700/kit';
import { PortalRegistrationBase } from '../../core';
import { ENVIRONMENT, PORTAL_ROOT_COMPONENT } from '../../core/contract';

/** Link to the customer's own pages on the pension partner's website. */
@Component({
  selector: 'opt-quill-mar-link',
  imports: [KitIcon, TranslatePipe],
  template: `
    <a
      id="go-to-quillmar-link"
      class="kit-link kit-text-sm"
      target="_blank"
      rel="noopener"
      [href]="address"
      (click)="$event.preventDefault(); goToQuillMar()"
    >
      {{ 'quill-mar.go-to-quill-mar-link' | translate }}
      <kit-icon name="external-link" size="xs" />
    </a>
  `,
  styles: `
    a {
      display: inline-flex;
      gap: var(--kit-space-xxs);
      align-items: center;
      margin-left: 16px;
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class QuillMarLinkComponent {
  private readonly linking = inject(LinkingService);
  protected readonly address = inject(ENVIRONMENT).pensionPartnerUrl;

  protected goToQuillMar(): void {
    // The template has already prevented the browser's own navigation, so the click doesn't open
    // the page twice.
    void this.linking.open(this.address);
  }
}

@NgModule({ providers: [{ provide: PORTAL_ROOT_COMPONENT, useValue: QuillMarLinkComponent }] })
export class QuillMarLinkModule extends PortalRegistrationBase {
  constructor() {
    // This injector belongs to the module, so it finds the component provided above.
    super(inject(Injector), 'quillMarLink');
  }
}
