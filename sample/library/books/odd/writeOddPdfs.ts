import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { ODD_PDFS } from './oddPdfs';

export async function writeOddPdfs(folder: string): Promise<void> {
  for (const [name, describe] of Object.entries(ODD_PDFS))
    await writeFile(join(folder, `${name}.pdf`), describe(), 'latin1');
}
