import { WebPlugin } from '@capacitor/core';

/** Does nothing, because browsers show documents themselves. */
export class PDFViewerWeb extends WebPlugin {
  async showPDF() {
    return { value: '' };
  }

  async closePDF() {}
}
