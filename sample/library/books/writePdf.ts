import { writeFile } from 'node:fs/promises';
import { CLOUD_PAGES, type CloudPage, GUIDE, PAPER, type Puff } from './clouds';
import { describePdf } from './describePdf';

/** Writes the guide to the clouds: a picture and a few lines on each page, and an outline of them. */
export async function writePdf(file: string): Promise<void> {
  const [width, height] = PAPER;
  const count = CLOUD_PAGES.length;
  const pageId = (index: number) => 7 + index * 3;
  const outlineId = (index: number) => pageId(index) + 2;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R /Outlines 6 0 R /PageMode /UseOutlines /Lang (en) >>',
    `<< /Type /Pages /Count ${count} /Kids [${CLOUD_PAGES.map((_, i) => `${pageId(i)} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Times-Bold /Encoding /WinAnsiEncoding >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Times-Roman /Encoding /WinAnsiEncoding >>',
    `<< /Title ${quote(GUIDE.title)} /Author ${quote(GUIDE.author)} >>`,
    `<< /Type /Outlines /First ${outlineId(0)} 0 R /Last ${outlineId(count - 1)} 0 R /Count ${count} >>`,
    ...CLOUD_PAGES.flatMap((page, i) => {
      const drawing = drawPage(page);
      const neighbours = [i > 0 && `/Prev ${outlineId(i - 1)} 0 R`, i < count - 1 && `/Next ${outlineId(i + 1)} 0 R`];
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Contents ${pageId(i) + 1} 0 R /Resources << /Font << /Bold 3 0 R /Plain 4 0 R >> >> >>`,
        `<< /Length ${drawing.length} >>\nstream\n${drawing}\nendstream`,
        `<< /Title ${quote(page.title)} /Parent 6 0 R /Dest [${pageId(i)} 0 R /Fit] ${neighbours.filter(Boolean).join(' ')} >>`,
      ];
    }),
  ];
  await writeFile(file, describePdf(objects, '/Info 5 0 R'), 'latin1');
}

function drawPage({ title, lines, sky, puffs }: CloudPage): string {
  const [width, height] = PAPER;
  const picture = 340;
  return [
    `${sky.join(' ')} rg 0 ${height - picture} ${width} ${picture} re f`,
    ...puffs.map(drawPuff),
    `0.15 0.2 0.28 rg BT /Bold 21 Tf 40 ${height - picture - 44} Td ${quote(title)} Tj ET`,
    `BT /Plain 15 Tf 20 TL 40 ${height - picture - 76} Td ${lines.map(line => `${quote(line)} Tj T*`).join(' ')} ET`,
  ].join('\n');
}

/** A circle of four curves. */
function drawPuff([x, top, r, light]: Puff): string {
  const y = PAPER[1] - top;
  const bend = r * 0.5523;
  const curves = [
    [x + r, y + bend, x + bend, y + r, x, y + r],
    [x - bend, y + r, x - r, y + bend, x - r, y],
    [x - r, y - bend, x - bend, y - r, x, y - r],
    [x + bend, y - r, x + r, y - bend, x + r, y],
  ];
  const path = curves.map(points => `${points.map(point => point.toFixed(1)).join(' ')} c`).join(' ');
  return `${light} ${light} ${light} rg ${(x + r).toFixed(1)} ${y.toFixed(1)} m ${path} f`;
}

function quote(text: string): string {
  return `(${text.replace(/[\\()]/g, '\\$&')})`;
}
