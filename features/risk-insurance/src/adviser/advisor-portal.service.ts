import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { openWindow, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { lastValueFrom } from 'rxjs';
import { RiskInsuranceService } from '../data';

/** Opens the pension partner's portal for advisers. A form from the gateway logs the adviser in. */
@Injectable({ providedIn: 'root' })
export class AdvisorPortalService {
  private readonly gateway = inject(RiskInsuranceService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  private readonly isConnecting = signal(false);
  readonly connecting = this.isConnecting.asReadonly();

  async openNewWindow(): Promise<void> {
    if (this.connecting()) return;
    this.isConnecting.set(true);
    // Opens the window before the request. After it, the browser would no longer connect the window with the adviser's
    // click, and would block it.
    const portal = openWindow(this.window);
    try {
      if (!portal) throw new Error('The browser has blocked the window of the portal');
      portal.document.body.textContent = this.text('advisor.authenticating-go-to-advisor-portal');
      const markup = await lastValueFrom(this.gateway.RaadgiverPortalHtmlForm$);
      if (!portal.closed) submitForm(markup, portal.document);
    } catch {
      portal?.close();
      this.overlays.showToast({ message: this.text('advisor.advisor-portal-failed'), messageType: 'warning' });
    } finally {
      this.isConnecting.set(false);
    }
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

/**
 * Copies only the fields of the gateway's form into a new form and submits that, so no foreign markup gets into the
 * page.
 */
function submitForm(markup: string, page: Document): void {
  const source = new DOMParser().parseFromString(markup, 'text/html').querySelector('form');
  const target = source?.getAttribute('action')?.trim() ?? '';
  if (!source || !URL.canParse(target) || new URL(target).protocol !== 'https:')
    throw new Error('The portal has no form with a safe target');

  // Uses attributes and the prototype's `submit`, because a field named "action" or "submit" would hide the form's own
  // property.
  const form = page.createElement('form');
  form.setAttribute('action', target);
  form.setAttribute('method', source.getAttribute('method') ?? 'get');
  form.hidden = true;
  for (const [name, value] of new FormData(source)) {
    if (typeof value !== 'string') continue;
    const field = page.createElement('input');
    Object.assign(field, { type: 'hidden', name, value });
    form.append(field);
  }
  page.body.append(form);
  HTMLFormElement.prototype.submit.call(form);
}
