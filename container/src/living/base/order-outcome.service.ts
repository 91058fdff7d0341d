import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';

/** The page of an order tells what has become of it; who has left that page learns it all the same. */
@Injectable({ providedIn: 'root' })
export class OrderOutcomeService {
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);

  /** `loan` is what the address of the page names. */
  isInView(page: string, loan: Readonly<Record<string, string | undefined>>): boolean {
    const { queryParams } = this.router.parseUrl(this.router.url);
    return (
      this.router.url.includes(`/living/${page}?`) &&
      Object.entries(loan).every(([name, value]) => queryParams[name] === value)
    );
  }

  tellDone(key: string): void {
    this.overlays.showToast({ message: this.translate.instant(key) as string, messageType: 'success' });
  }
}
