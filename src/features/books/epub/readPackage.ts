import type { BookFile } from '../../../platform/Books';
import { fetchText } from './fetchText';

/** What an EPUB says about itself. Its files are known by their addresses below the host's. */
export interface BookPackage {
  readonly title: string;
  /** In the order in which they are read. */
  readonly chapters: BookChapter[];
  readonly contents: ContentsEntry[];
}

export interface BookChapter {
  readonly url: string;
  /** Tells how long it is before it is opened. */
  readonly bytes: number;
}

export interface ContentsEntry {
  readonly title: string;
  /** With the place in the chapter, after a "#". */
  readonly url?: string;
  readonly children: ContentsEntry[];
}

const ENCRYPTION = 'META-INF/encryption.xml';

/** Takes the address of the book's folder, with "/" at its end. Fails where no reader can read the book. */
export async function readPackage(folder: string, files: readonly BookFile[]): Promise<BookPackage> {
  const container = await readXml(`${folder}META-INF/container.xml`);
  const packageUrl = resolve(container.querySelector('rootfile')?.getAttribute('full-path'), folder);
  const opf = await readXml(packageUrl);
  const itemsById = new Map<string | null, Element>();
  for (const item of opf.querySelectorAll('manifest > item')) {
    if (!itemsById.has(item.id)) itemsById.set(item.id, item);
  }
  const urlOf = (item: Element | null | undefined) => resolve(item?.getAttribute('href'), packageUrl);
  const sizes = new Map(files.map(({ name, bytes }) => [name, bytes]));
  const chapters = [...opf.querySelectorAll('spine > itemref')]
    .map(reference => urlOf(itemsById.get(reference.getAttribute('idref'))))
    .filter(url => url !== undefined)
    .map(url => ({ url, bytes: bytesOf(url) }));

  const lists = [
    opf.querySelector('manifest > item[properties~="nav"]'),
    itemsById.get(opf.querySelector('spine')?.getAttribute('toc') ?? null),
    opf.querySelector('manifest > item[media-type="application/x-dtbncx+xml"]'),
  ];
  const [contents] = await Promise.all([findContents(), refuseEncrypted()]);
  return {
    title: opf.getElementsByTagNameNS('*', 'title')[0]?.textContent.trim() ?? '',
    chapters,
    contents,
  };

  async function findContents(): Promise<ContentsEntry[]> {
    for (const list of lists) {
      const contents = await readContents(urlOf(list)).catch(() => []); // it can be read without
      if (contents.length > 0) return contents;
    }
    return [];
  }

  /** Nothing where it leads out of the book: the host would load what it is asked for there. */
  function resolve(path: string | null | undefined, base: string | undefined): string | undefined {
    const url = path ? URL.parse(path, base)?.href : undefined;
    return url?.startsWith(folder) ? url : undefined;
  }

  function bytesOf(url: string): number {
    try {
      return sizes.get(decodeURIComponent(url.slice(folder.length))) ?? 0;
    } catch {
      return 0; // a name that can't be decoded keeps only this chapter from opening
    }
  }

  /** Fonts may be garbled, which only changes how the book looks. */
  async function refuseEncrypted(): Promise<void> {
    if (!sizes.has(ENCRYPTION)) return;
    const encryption = await readXml(folder + ENCRYPTION);
    for (const reference of encryption.getElementsByTagNameNS('*', 'CipherReference')) {
      const url = resolve(reference.getAttribute('URI'), folder);
      const isChapter = chapters.some(chapter => chapter.url === url);
      if (isChapter) throw Object.assign(new Error('The book is encrypted'), { trouble: 'encrypted' });
    }
  }

  async function readContents(url: string | undefined): Promise<ContentsEntry[]> {
    const contents = await readXml(url);
    const readList = (list: Element | null): ContentsEntry[] =>
      [...(list?.children ?? [])].map(line => {
        const label = line.querySelector(':scope > a, :scope > span');
        return {
          title: label?.textContent.trim() ?? '',
          url: resolve(label?.getAttribute('href'), url),
          children: readList(line.querySelector(':scope > ol')),
        };
      });
    const readPoints = (parent: Element | null): ContentsEntry[] =>
      [...(parent?.querySelectorAll(':scope > navPoint') ?? [])].map(point => ({
        title: point.querySelector(':scope > navLabel')?.textContent.trim() ?? '',
        url: resolve(point.querySelector(':scope > content')?.getAttribute('src'), url),
        children: readPoints(point),
      }));
    const isToc = (nav: Element) => nav.getAttributeNS('http://www.idpf.org/2007/ops', 'type') === 'toc';
    const toc = [...contents.querySelectorAll('nav')].find(isToc);
    return toc ? readList(toc.querySelector('ol')) : readPoints(contents.querySelector('navMap'));
  }
}

async function readXml(url: string | undefined): Promise<Document> {
  if (!url) throw new Error('The book does not say where it is');
  const parsed = new DOMParser().parseFromString(await fetchText(url), 'application/xml');
  if (parsed.querySelector('parsererror')) throw new Error(`Can't be read: ${url}`);
  return parsed;
}
