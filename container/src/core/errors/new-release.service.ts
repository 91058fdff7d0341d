import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { releaseFolder } from '@tx-q7700/config/build';
import { tabStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';

const LOADED_FOR = 'dk.tmq.loaded-for-release';
const LONGEST_WAIT_MS = 3000;

/** If a file can't be loaded, the server may have a new release. Then only a reload of the page helps. */
@Injectable({ providedIn: 'root' })
export class NewReleaseService {
  private readonly document = inject(DOCUMENT);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Reloads the page if the customer agrees. Returns whether there is a new release. */
  async offer(): Promise<boolean> {
    const release = await this.find();
    if (release) await this.ask(release);
    return release !== undefined;
  }

  /**
   * For a page that the customer has just opened and that can't show anything. Reloads without asking, unless his input
   * would be lost or a reload has already failed to help. Returns whether there is a new release.
   */
  async load(): Promise<boolean> {
    const release = await this.find();
    if (release && (this.hasInput() || tabStorage.getItem(LOADED_FOR) === release)) await this.ask(release);
    else if (release) this.loadAnew(release);
    return release !== undefined;
  }

  /** Returns the name of the release on the server if it is not the running one. */
  private async find(): Promise<string | undefined> {
    try {
      const signal = AbortSignal.timeout(LONGEST_WAIT_MS);
      const answer = await this.window.fetch('./', { cache: 'no-store', signal });
      const page = new DOMParser().parseFromString(await answer.text(), 'text/html');
      // The login page of a public Wi-Fi names no release.
      const release = page.querySelector<HTMLMetaElement>('meta[name="release"]')?.content;
      return release === releaseFolder ? undefined : release;
    } catch {
      return undefined; // without a connection the release isn't the problem
    }
  }

  private async ask(release: string): Promise<void> {
    const text = (name: string) => this.translate.instant(name) as string;
    const config = {
      title: text('error.new-release.title'),
      message: text('error.new-release.message'),
      okBtn: text('error.new-release.load'),
      cancelBtn: text('error.new-release.later'),
    };
    if (await this.overlays.showAlert(config)) this.loadAnew(release);
  }

  private loadAnew(release: string): void {
    tabStorage.setItem(LOADED_FOR, release);
    this.window.location.reload();
  }

  /** Whether the customer has entered anything, also on pages and in dialogues that are covered. */
  private hasInput(): boolean {
    const fields = this.document.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea');
    return [...fields].some(({ value, defaultValue }) => value !== defaultValue);
  }
}
