import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { ContainerTelemetryStrategy } from '../../telemetry/contract';
import { SHARED_PLUGINS } from '../plugins';

/** Opens a new e-mail in the customer's e-mail app. */
@Injectable({ providedIn: 'root' })
export class EmailAppService {
  private readonly composer = inject(SHARED_PLUGINS).EmailComposer;
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly linking = inject(LinkingService);
  private readonly telemetry = inject(ContainerTelemetryStrategy);

  openDeviceEmailApp(to: string, subject: string, body: string): void {
    if (this.isPhone && this.compose({ to, subject, body })) return;
    const lines = body.replace(/\r\n|\r|\n/g, '\r\n');
    const recipient = encodeURIComponent(to).replaceAll('%40', '@');
    const link = `mailto:${recipient}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(lines)}`;
    void this.linking.open(link, LinkType.HttpAddress);
  }

  /** Returns whether the phone has accepted the e-mail. */
  private compose(mail: { to: string; subject: string; body: string }): boolean {
    try {
      this.composer?.open(mail).catch((error: unknown) => this.telemetry.trackError(error));
      return !!this.composer;
    } catch {
      return false;
    }
  }
}
