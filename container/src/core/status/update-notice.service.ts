/*
 * Suggests a newer app or operating system in an alert and opens a link if the user accepts. A
 * single flag in memory covers both kinds of notice, so whichever is requested first suppresses
 * the other. Platform, store address and required version are read once, when the service is
 * created.
 */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { NewReleaseService } from '../errors/new-release.service';
import { updateInfo } from './update-info';

const TEXTS = {
  'update-app': {
    title: 'update-app.notice.title',
    message: 'update-app.notice.message',
    update: 'update-app.notice.update',
    later: 'update-app.notice.later',
  },
  'update-os': {
    title: 'update-os.notice.title',
    message: 'update-os.notice.message',
    update: 'update-os.notice.update',
    later: 'update-os.notice.later',
  },
};

/** Recommends an update that isn't mandatory. The notice is shown only once until the app starts again. */
@Injectable({ providedIn: 'root' })
export class UpdateNoticeService {
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly linking = inject(LinkingService);
  private readonly overlays = inject(Overlays);
  private readonly releases = inject(NewReleaseService);
  private readonly translate = inject(TranslateService);
  private readonly info = updateInfo();
  private isShown = false;

  async show(what: keyof typeof TEXTS): Promise<void> {
    if (this.isShown) return;
    // Set before anything is awaited, so that a second call returns even while the release check
    // or the alert is pending.
    this.isShown = true;
    // In a browser, a reload updates the app if the server has a new release.
    if (what === 'update-app' && !this.isPhone && (await this.releases.offer())) return;
    const { platform, storeUrl, osVersion } = this.info;
    // Each text receives the required system version, so a translation can mention it.
    const text = (key: string) => this.translate.instant(key, { version: osVersion }) as string;
    const texts = TEXTS[what];
    const isAccepted = await this.overlays.showAlert({
      title: text(texts.title),
      message: text(texts.message),
      okBtn: text(texts.update),
      cancelBtn: text(texts.later),
    });
    // The store address comes from the environment, but the link for a system update is itself a
    // translation, chosen by platform.
    if (isAccepted)
      await this.linking.open(
        what === 'update-app' ? storeUrl : text(platform === 'ios' ? 'update-os.link.ios' : 'update-os.link.android'),
      );
  }
}
