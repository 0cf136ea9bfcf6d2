import { getDefaultStore } from 'jotai';
import { createRoot } from 'react-dom/client';
import '../common/theme/tokens.css';
import '../common/theme/base.css';
import { type ClientInfo, clientInfoAtom } from '../common/ClientInfo';
import { Overlays } from '../common/controls/Overlays';
import { startFocus } from '../common/focus';
import { ComponentsPage } from './ComponentsPage';
import { showStates } from './showStates';

// Such as ?theme=dark&device=tv&dir=rtl
const { dir, ...data } = Object.fromEntries(new URLSearchParams(location.search));
if (dir) document.documentElement.dir = dir;
Object.assign(document.documentElement.dataset, data);
getDefaultStore().set(clientInfoAtom, { isTv: data.device === 'tv' } as ClientInfo);

showStates();
startFocus();
createRoot(document.getElementById('root')!).render(
  <>
    <ComponentsPage />
    <Overlays />
  </>,
);
