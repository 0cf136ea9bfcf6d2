import { texts } from '../l10n';

/** How bright films are made for an ordinary screen, by the names that the player knows. */
export const TONE_MAPPINGS = [
  {
    mode: 'auto',
    get label() {
      return texts.automatic;
    },
  },
  { mode: 'clip', label: 'Clip' },
  { mode: 'mobius', label: 'Mobius' },
  { mode: 'reinhard', label: 'Reinhard' },
  { mode: 'hable', label: 'Hable' },
  { mode: 'bt.2390', label: 'BT.2390' },
  { mode: 'gamma', label: 'Gamma' },
  { mode: 'linear', label: 'Linear' },
  { mode: 'spline', label: 'Spline' },
  { mode: 'bt.2446a', label: 'BT.2446a' },
  { mode: 'st2094-40', label: 'ST2094-40' },
  { mode: 'st2094-10', label: 'ST2094-10' },
] as const;

export type ToneMapping = (typeof TONE_MAPPINGS)[number]['mode'];
