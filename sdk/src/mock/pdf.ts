/** Makes a PDF document with one line of text. */
export function toPdf(text: string): Uint8Array<ArrayBuffer> {
  // Parentheses delimit a PDF string and a backslash escapes, so each gets a backslash.
  const content = `BT /F1 14 Tf 60 760 Td (${text.replace(/[()\\]/g, '\\$&')}) Tj ET`;
  // Position gives the object number: `4 0 R` means the fourth entry, so reordering breaks the
  // references.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${content.length}>>stream\n${content}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
  ];
  const file = objects.map((each, index) => `${index + 1} 0 obj${each}endobj\n`).join('');
  // Each character becomes one byte, which keeps `Length` right.
  return Uint8Array.from(`%PDF-1.4\n${file}trailer<</Root 1 0 R/Size 6>>\n%%EOF`, (letter) => letter.charCodeAt(0));
}
