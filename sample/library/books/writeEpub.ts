import { readFile } from 'node:fs/promises';
import { CHAPTERS, type Chapter, NOTE, STORY } from './story';
import { writeZip } from './writeZip';

/** Takes the picture files by their names in the story, with "cover". */
export async function writeEpub(file: string, pictures: Record<string, string>): Promise<void> {
  const chapters = CHAPTERS.map((chapter, index) => ({ ...chapter, name: `chapter-${index + 1}.xhtml` }));
  const images = await Promise.all(
    Object.entries(pictures).map(async ([name, path]) => ({ name: `${name}.jpg`, content: await readFile(path) })),
  );
  await writeZip(file, [
    { name: 'mimetype', content: 'application/epub+zip', isStored: true },
    { name: 'META-INF/container.xml', content: CONTAINER },
    { name: 'book/package.opf', content: describePackage(chapters, Object.keys(pictures)) },
    { name: 'book/contents.xhtml', content: writeContents(chapters) },
    { name: 'book/style.css', content: STYLE },
    { name: 'book/cover.xhtml', content: page(STORY.title, '<img class="cover" src="cover.jpg" alt="Cover"/>') },
    ...chapters.map(chapter => ({ name: `book/${chapter.name}`, content: writeChapter(chapter) })),
    { name: 'book/notes.xhtml', content: page('Notes', NOTES) },
    ...images.map(({ name, content }) => ({ name: `book/${name}`, content, isStored: true })),
  ]);
}

const CONTAINER = `<?xml version="1.0" encoding="UTF-8"?>
<container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container">
  <rootfiles><rootfile full-path="book/package.opf" media-type="application/oebps-package+xml"/></rootfiles>
</container>
`;

const STYLE = `body { font-family: serif; line-height: 1.5; }
h1 { margin: 2em 0 1em; font-weight: normal; text-align: center; }
p { margin: 0; text-indent: 1.4em; }
h1 + p { text-indent: 0; }
figure { margin: 1.5em 0; }
img { display: block; width: 100%; }
.cover { max-width: 30em; margin: auto; }
`;

const NOTES = `<h1>Notes</h1>
<p id="rules">* ${NOTE} <a href="chapter-3.xhtml#back">Back</a></p>`;

type Named = Chapter & { name: string };

function describePackage(chapters: Named[], pictures: string[]): string {
  const pages = ['cover.xhtml', ...chapters.map(({ name }) => name), 'notes.xhtml'];
  const item = (name: string, type: string, more = '') =>
    `    <item id="${name}" href="${name}" media-type="${type}"${more}/>`;
  const manifest = [
    item('contents.xhtml', 'application/xhtml+xml', ' properties="nav"'),
    item('style.css', 'text/css'),
    ...pages.map(name => item(name, 'application/xhtml+xml')),
    ...pictures.map(name => item(`${name}.jpg`, 'image/jpeg', name === 'cover' ? ' properties="cover-image"' : '')),
  ];
  return `<?xml version="1.0" encoding="UTF-8"?>
<package xmlns="http://www.idpf.org/2007/opf" version="3.0" unique-identifier="id" xml:lang="en">
  <metadata xmlns:dc="http://purl.org/dc/elements/1.1/">
    <dc:identifier id="id">urn:uuid:5d3c7a52-60f1-4c1e-9b0e-2f4b8f1c7e10</dc:identifier>
    <dc:title>${STORY.title}</dc:title>
    <dc:creator>${STORY.author}</dc:creator>
    <dc:language>en</dc:language>
    <dc:date>${STORY.year}</dc:date>
    <dc:description>${STORY.about}</dc:description>
    <meta property="dcterms:modified">${STORY.year}-01-01T00:00:00Z</meta>
  </metadata>
  <manifest>
${manifest.join('\n')}
  </manifest>
  <spine>
${pages.map(name => `    <itemref idref="${name}"/>`).join('\n')}
  </spine>
</package>
`;
}

function writeContents(chapters: Named[]): string {
  const entries = [...chapters, { name: 'notes.xhtml', title: 'Notes' }];
  const lines = entries.map(({ name, title }) => `<li><a href="${name}">${title}</a></li>`);
  return page('Contents', `<nav epub:type="toc"><h1>Contents</h1><ol>${lines.join('\n')}</ol></nav>`);
}

function writeChapter({ title, paragraphs, picture }: Chapter): string {
  const lines = paragraphs.map(text => `<p>${text}</p>`);
  if (picture) {
    lines.splice(picture.after, 0, `<figure><img src="${picture.name}.jpg" alt="${picture.shows}"/></figure>`);
  }
  return page(title, `<h1>${title}</h1>\n${lines.join('\n')}`);
}

function page(title: string, body: string): string {
  return `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE html>
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" xml:lang="en" lang="en">
<head><title>${title}</title><link rel="stylesheet" href="style.css"/></head>
<body>
${body}
</body>
</html>
`;
}
