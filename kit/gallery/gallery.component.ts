import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal, type Type } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonApp, IonContent } from '@ionic/angular';
import { addressWith, choices, settings } from './settings';

interface Entry {
  name: string;
  title: string;
  component?: Type<unknown>;
  error?: string;
}

const files = Object.entries(import.meta.glob<{ title: string; default: Type<unknown> }>('../src/**/*.gallery.ts')).map(
  ([path, load]) => ({ name: path.replace(/.*\/(.+)\.gallery\.ts/, '$1'), load }),
);

/** Shows all `NAME.gallery.ts` files of the kit on one page, with switches for bank, language, width and text size. */
@Component({
  selector: 'kit-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonApp, IonContent, NgComponentOutlet],
  templateUrl: './gallery.component.html',
  styleUrl: './gallery.component.css',
})
export class GalleryComponent {
  protected readonly settings = settings;
  protected readonly addressWith = addressWith;
  protected readonly switches = Object.entries(choices).map(([name, values]) => ({
    name,
    values,
    value: settings[name as keyof typeof choices],
  }));
  protected readonly names = files.map(({ name }) => name).sort();
  protected readonly entries = signal<readonly Entry[]>([]);
  /** With a chosen width the gallery is shown in an iframe, because media queries use the width of the window. */
  protected readonly frame =
    settings.width === 'full'
      ? undefined
      : inject(DomSanitizer).bypassSecurityTrustResourceUrl(addressWith({ width: 'full' }));
  protected readonly isFramed = window.parent !== window;

  constructor() {
    if (!this.frame) void this.load();
  }

  protected set(name: string, value: string): void {
    location.href = addressWith({ [name]: value });
  }

  /** If one file can't be loaded, its error is shown and the others still work. */
  private async load(): Promise<void> {
    const wanted = settings.show.split(',').filter(Boolean);
    const entries = files
      .filter(({ name }) => wanted.length === 0 || wanted.includes(name))
      .map(async ({ name, load }): Promise<Entry> => {
        try {
          const { title, default: component } = await load();
          return { name, title, component };
        } catch (error) {
          return { name, title: name, error: String(error) };
        }
      });
    this.entries.set((await Promise.all(entries)).sort((a, b) => a.title.localeCompare(b.title)));
  }
}
