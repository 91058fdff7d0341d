import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { FILESYSTEM_PLUGIN, SHARE_PLUGIN, toBase64 } from '@tx-q7700/corvelle-sdk';

/** Hands a file to the customer: a browser saves it, a phone asks where to send it. */
@Injectable({ providedIn: 'root' })
export class FileHandoverService {
  private readonly document = inject(DOCUMENT);
  private readonly isNative = inject(Platform).is('hybrid');
  private readonly filesystem = this.isNative ? inject(FILESYSTEM_PLUGIN) : undefined;
  private readonly share = this.isNative ? inject(SHARE_PLUGIN) : undefined;

  async handOver(file: Blob, name: string): Promise<void> {
    if (this.filesystem && this.share) {
      const data = await toBase64(file);
      const { uri } = await this.filesystem.writeFile({ path: name, data, directory: 'CACHE' as never });
      // Rejected if the customer closes the share dialog, which is not an error.
      await this.share.share({ files: [uri] }).catch(() => undefined);
      return;
    }
    const link = this.document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href)); // by then the browser has begun to read the file
  }
}
