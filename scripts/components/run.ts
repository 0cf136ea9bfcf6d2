import { serveComponents } from './serveComponents';

const { components, frame } = await serveComponents();
console.log(`Every shared component in all its states: ${components}
The frame around every page: ${frame}
Add ?theme=dark, ?device=tv, ?dir=rtl or ?lang=de to see them so. Ctrl+C ends it.`);
await new Promise(() => {}); // what the server imports later needs whoever reads this file
