import { createRoot } from 'react-dom/client';
import '../../ui/common/theme/tokens.css';
import '../../ui/common/theme/base.css';
import { createTrial } from './createTrial';

// Such as ?theme=light&locale=de&device=tv&at=/settings
const { device = 'desktop', at = '/', ...preferences } = Object.fromEntries(new URLSearchParams(location.search));
const { pages, view } = await createTrial({ isTv: device === 'tv', preferences });
pages.go(at);
createRoot(document.getElementById('root')!).render(view);
