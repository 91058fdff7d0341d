import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { updateInfo } from './update-info';

/** Recommends an update that the app can still do without, once until the app starts anew. */
@Injectable({ providedIn: 'root' })
export class UpdateNoticeService {
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly info = updateInfo();
  private isShown = false;

  async show(what: 'update-app' | 'update-os'): Promise<void> {
    if (this.isShown) return;
    this.isShown = true;
    const { platform, storeUrl, osVersion } = this.info;
    const text = (key: string) => this.translate.instant(`${what}.${key}`, { version: osVersion }) as string;
    const isAccepted = await this.overlays.showAlert({
      title: text('notice.title'),
      message: text('notice.message'),
      okBtn: text('notice.update'),
      cancelBtn: text('notice.later'),
    });
    if (isAccepted) await this.linking.open(what === 'update-app' ? storeUrl : text(`link.${platform}`));
  }
}
