/*
 * Shows the customer's consent and opens the portal in the browser once it is given. The consent
 * itself comes from a live stream, while readPermission only triggers a check and records whether
 * it succeeded. Opening runs in a fixed order: consent, new link, browser. The signals carry the
 * state of both processes to the template.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { BROWSER_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitCard, KitFailed, KitIcon, KitPage, KitSectionHeader } from '@tx-q7700/kit';
import { BrolantaLogoComponent } from '@tx-q7700/mortgage';
import { firstValueFrom } from 'rxjs';
import { MitHjemService } from './mit-hjem.service';

/** Page that describes the partner's home portal, with a button to open it. */
@Component({
  selector: 'app-mit-hjem',
  imports: [BrolantaLogoComponent, KitButton, KitCard, KitFailed, KitIcon, KitPage, KitSectionHeader, TranslatePipe],
  providers: [MitHjemService],
  templateUrl: './mit-hjem.component.html',
  styles: `
    ul {
      margin: 0;
      padding-inline-start: 1.25em;
      list-style: disc;
    }
    button {
      justify-self: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MitHjemComponent {
  private readonly browser = inject(ApiAcquisitionService).getApiSync(BROWSER_API);
  private readonly service = inject(MitHjemService);

  /**
   * Undefined until the stream emits for the first time, which is different from a consent that is
   * false.
   */
  protected readonly hasPermission = toSignal(this.service.hasPermission$);
  protected readonly isPermissionUnknown = signal(false);
  protected readonly isOpening = signal(false);
  protected readonly hasOpeningFailed = signal(false);

  constructor() {
    this.readPermission();
  }

  protected readPermission(): void {
    this.service.readPermission().subscribe({
      // The emitted answer is ignored here, because the value that is shown comes from
      // hasPermission.
      next: () => this.isPermissionUnknown.set(false),
      error: () => this.isPermissionUnknown.set(true),
    });
  }

  protected async open(): Promise<void> {
    // A second press during a running attempt would ask for the consent and the link twice.
    if (this.isOpening()) return;
    this.isOpening.set(true);
    try {
      if (await firstValueFrom(this.service.getMitHjemPermission()))
        this.browser.open(await firstValueFrom(this.service.getMitHjemRedirectUrl()), 'mit-hjem');
      // Also reached when the customer refuses: nothing opens, but a refusal doesn't count as a
      // failure.
      this.hasOpeningFailed.set(false);
    } catch {
      this.hasOpeningFailed.set(true);
    } finally {
      this.isOpening.set(false);
    }
  }

  protected endAccess(): void {
    void this.service.withdrawPermission();
  }
}
