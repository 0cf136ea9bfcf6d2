import { describePdf } from '../describePdf';

/** PDFs that a reader must open, or refuse with a word. */
export const ODD_PDFS = {
  long: () => describePdf(listPages(1000)),
  landscape: () => describePdf(listPages(12, '0 0 960 540')),
  scan: () => describePdf([...listPages(1, '0 0 400 400', '/Im 6 0 R', 'q 400 0 0 400 0 0 cm /Im Do Q'), SCAN]),
  japanese: () => describePdf(listPages(1, '0 0 400 400', '', 'BT /F 40 Tf 40 300 Td <6E2F306E753A> Tj ET', JAPANESE)),
  locked: () => {
    const lock = `<< /Filter /Standard /V 1 /R 2 /P -4 /O <${KEY}> /U <${KEY}> >>`;
    return describePdf(listPages(3), `/Encrypt ${lock} /ID [<01> <01>]`);
  },
} satisfies Record<string, () => string>;

const KEY = '5a'.repeat(32);
const TIMES = '<< /Type /Font /Subtype /Type1 /BaseFont /Times-Roman >>';
/** No font comes with it, and its words need a table of the reader's. */
const JAPANESE = `<< /Type /Font /Subtype /Type0 /BaseFont /Ryumin-Light /Encoding /UniJIS-UCS2-H /DescendantFonts [
  << /Type /Font /Subtype /CIDFontType0 /BaseFont /Ryumin-Light /CIDSystemInfo
    << /Registry (Adobe) /Ordering (Japan1) /Supplement 2 >> /FontDescriptor
    << /Type /FontDescriptor /FontName /Ryumin-Light /Flags 4 /FontBBox [0 -200 1000 900] /ItalicAngle 0 /Ascent 800 /Descent -200 /CapHeight 700 /StemV 80 >> >>] >>`;

/** As a fax packs it: white, with a black bar from the second to the third quarter. */
const SCAN = (() => {
  const firstLine = '001' + '101010' + '0000010111' + '1';
  const end = '000000000001'.repeat(2);
  const bits = firstLine + '111'.repeat(63) + end;
  const bytes = bits.match(/.{1,8}/g)!.map(byte => String.fromCharCode(Number.parseInt(byte.padEnd(8, '0'), 2)));
  return `<< /Type /XObject /Subtype /Image /Width 64 /Height 64 /ColorSpace /DeviceGray /BitsPerComponent 1
/Filter /CCITTFaxDecode /DecodeParms << /K -1 /Columns 64 /Rows 64 >> /Length ${bytes.length} >>\nstream\n${bytes.join('')}\nendstream`;
})();

/** Pages with their numbers and some words, or all with the same drawing. */
function listPages(count: number, box = '0 0 420 595', pictures = '', drawing?: string, font = TIMES): string[] {
  const id = (index: number) => 4 + 2 * index;
  const pages = Array.from({ length: count }, (_, index) => index);
  return [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${count} /Kids [${pages.map(index => `${id(index)} 0 R`).join(' ')}] /MediaBox [${box}] >>`,
    font,
    ...pages.flatMap(index => {
      const content = drawing ?? writeWords(index + 1);
      return [
        `<< /Type /Page /Parent 2 0 R /Contents ${id(index) + 1} 0 R /Resources << /Font << /F 3 0 R >> /XObject << ${pictures} >> >> >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];
}

function writeWords(number: number): string {
  const line = `(${number}. The ferry came in late that morning, and nobody minded.) Tj T*`;
  return `BT /F 60 Tf 40 460 Td (${number}) Tj ET BT /F 12 Tf 16 TL 40 420 Td ${line.repeat(22)} ET`;
}
