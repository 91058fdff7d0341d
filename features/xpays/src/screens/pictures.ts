/**
 * Builds the pictures as SVG text and packs them into data URLs, so they can be used as an image
 * source without separate files. Width and height also set the `viewBox`, so coordinates in the
 * content are pixels at normal size.
 */
const svg = (width: number, height: number, content: string): string =>
  `data:image/svg+xml;base64,${btoa(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`,
  )}`;

const font = 'font-family="Roboto,Arial,sans-serif" font-weight="500"';

/**
 * The text goes into the markup unescaped, so special characters must be written as entities.
 * `btoa` would turn a plain "ø" into a single byte that is not valid UTF-8.
 */
const addButton = (text: string): string =>
  svg(
    153,
    48,
    '<rect x=".5" y=".5" width="152" height="47" rx="23.500" fill="#1f1f1f" stroke="#747775"/>' +
      '<g fill="none" stroke="#fff" stroke-width="1.750" stroke-linejoin="round">' +
      '<rect x="18" y="16.500" width="21" height="15" rx="3"/><path d="M18 21.500h21"/></g>' +
      `<text x="48" y="20.500" ${font} font-size="11" fill="#fff">${text}</text>` +
      `<text x="48" y="35" ${font} font-size="14" fill="#fff">Google Pay</text>`,
  );

/** The image of the button in each language. */
export const addToGooglePayPictures = {
  da: addButton('F&#248;j til'),
  en: addButton('Add to'),
};

/**
 * The four arcs grow from 12 to 36 in height and share the middle line at y = 30.
 */
export const contactlessSymbol = svg(
  96,
  60,
  '<rect x="1" y="1" width="94" height="58" rx="29" fill="#fff" stroke="#1f1f1f" stroke-width="2"/>' +
    '<path d="M35 24q4 6 0 12M43 20q7 10 0 20M51 16q10 14 0 28M59 12q13 18 0 36" fill="none" stroke="#1f1f1f" ' +
    'stroke-width="3.500" stroke-linecap="round"/>',
);

export const googlePayMark = svg(
  96,
  60,
  '<rect x="1" y="1" width="94" height="58" rx="29" fill="#fff" stroke="#1f1f1f" stroke-width="2"/>' +
    `<text x="48" y="35" text-anchor="middle" ${font} font-size="14" fill="#1f1f1f">Google Pay</text>`,
);
