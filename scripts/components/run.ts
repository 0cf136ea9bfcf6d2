import { serveComponents } from './serveComponents';

const { address } = await serveComponents();
console.log(`Every shared component in all its states: ${address}
Add ?theme=dark, ?device=tv, ?dir=rtl or ?lang=de to see them so. Ctrl+C ends it.`);
await new Promise(() => {}); // what the server imports later needs whoever reads this file
