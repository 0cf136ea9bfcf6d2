import { getDefaultStore } from 'jotai';
import { createRoot } from 'react-dom/client';
import { Localized, pickLocale, showLocale } from '../../l10n';
import '../common/theme/tokens.css';
import '../common/theme/base.css';
import { type ClientInfo, clientInfoAtom } from '../common/ClientInfo';
import { Overlays } from '../common/controls/Overlays';
import { startFocus } from '../common/focus';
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
