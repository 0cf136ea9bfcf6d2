import { getDefaultStore } from 'jotai';
import { createRoot } from 'react-dom/client';
import { Localized, pickLocale, showLocale } from '../l10n';
import '../ui/theme/tokens.css';
import '../ui/theme/base.css';
import { type ClientInfo, clientInfoAtom } from '../core/ClientInfo';
import { Overlays } from '../ui/controls/Overlays';
import { startFocus } from '../ui/focus';
import { ComponentsPage } from './ComponentsPage';
import { showStates } from './showStates';

// Such as ?theme=dark&device=tv&dir=rtl&lang=de
const { dir, lang, ...data } = Object.fromEntries(new URLSearchParams(location.search));
if (dir) document.documentElement.dir = dir;
Object.assign(document.documentElement.dataset, data);
getDefaultStore().set(clientInfoAtom, { isTv: data.device === 'tv' } as ClientInfo);

await showLocale(pickLocale(lang));
showStates();
startFocus();
createRoot(document.getElementById('root')!).render(
  <Localized>
    <ComponentsPage />
    <Overlays />
  </Localized>,
);
