import { ChangeDetectionStrategy, Component, input, NgModule, type Type } from '@angular/core';

/** Shows a PDF document in a modal. */
@Component({ selector: 'cvx-pdf-viewer', template: '{{ title() }}', changeDetection: ChangeDetectionStrategy.OnPush })
export class PdfViewerComponent {
  readonly title = input('');
  /** The document in Base64. */
  readonly pdfDataStream = input.required<string>();
  readonly showLoadOverlay = input(false);
}

@NgModule({ imports: [PdfViewerComponent], exports: [PdfViewerComponent] })
export class PdfViewerCommonModule {
  /** What to open as a modal. */
  static getComponent(): Type<PdfViewerComponent> {
    return PdfViewerComponent;
  }
}
