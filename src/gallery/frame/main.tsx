import { createRoot } from 'react-dom/client';
import '../../ui/theme/tokens.css';
import '../../ui/theme/base.css';
import { createTrial } from '../../app/trial/createTrial';
import { loadSampleTitles } from '../loadSampleTitles';

// Such as ?library=sample&theme=light&locale=de&device=tv&at=/settings
const { library, device, at = '/', ...preferences } = Object.fromEntries(new URLSearchParams(location.search));
const { pages, view } = await createTrial({
  isTv: device === 'tv',
  preferences,
  titles: library === 'sample' ? await loadSampleTitles() : undefined,
});
pages.go(at);
createRoot(document.getElementById('root')!).render(view);
