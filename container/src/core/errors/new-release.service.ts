import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { releaseFolder } from '@tx-q7700/config/build';
import { tabStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';

const LOADED_FOR = 'dk.tmq.loaded-for-release';
const LONGEST_WAIT_MS = 3000;

/** When a file doesn't come, the server may hold another release by now; then only loading the page anew helps. */
@Injectable({ providedIn: 'root' })
export class NewReleaseService {
  private readonly document = inject(DOCUMENT);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Loads the address anew if the customer agrees; gives whether there is another release. */
  async offer(): Promise<boolean> {
    const release = await this.find();
    if (release) await this.ask(release);
    return release !== undefined;
  }

  /**
   * For a page that the customer has just opened, which shows nothing: asks him only if something that he has typed would
   * be lost, or if loading anew has not helped. Gives whether there is another release.
   */
  async load(): Promise<boolean> {
    const release = await this.find();
    if (release && (this.hasInput() || tabStorage.getItem(LOADED_FOR) === release)) await this.ask(release);
    else if (release) this.loadAnew(release);
    return release !== undefined;
  }

  /** The name that the server's entry page has for its release, if that isn't the one that runs here. */
  private async find(): Promise<string | undefined> {
    try {
      const signal = AbortSignal.timeout(LONGEST_WAIT_MS);
      const answer = await this.window.fetch('./', { cache: 'no-store', signal });
      const page = new DOMParser().parseFromString(await answer.text(), 'text/html');
      // The page that a train's network shows before it lets anybody in names no release.
      const release = page.querySelector<HTMLMetaElement>('meta[name="release"]')?.content;
      return release === releaseFolder ? undefined : release;
    } catch {
      return undefined; // no connection: then that is what is wrong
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

  /** Whether the customer has typed anything, also on pages and in dialogues below the topmost one. */
  private hasInput(): boolean {
    const fields = this.document.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea');
    return [...fields].some(({ value, defaultValue }) => value !== defaultValue);
  }
}
