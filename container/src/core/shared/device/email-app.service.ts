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
    void this.write(to, subject, body);
  }

  private async write(to: string, subject: string, body: string): Promise<void> {
    if (this.isPhone && this.composer) {
      try {
        await this.composer.open({ to, subject, body });
        return;
      } catch (error) {
        // An iPhone can't open its form if Apple's mail app has no account. The link may open another e-mail app.
        this.telemetry.trackError(error);
      }
    }
    const lines = body.replace(/\r\n|\r|\n/g, '\r\n');
    const recipient = encodeURIComponent(to).replaceAll('%40', '@');
    const link = `mailto:${recipient}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(lines)}`;
    void this.linking.open(link, LinkType.HttpAddress);
  }
}
