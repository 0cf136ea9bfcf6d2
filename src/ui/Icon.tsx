import styles from './Icon.module.css';

/** Where each icon stands in the font. */
const CODE_POINTS = {
  arrow_back: '\ue5c4',
  arrow_drop_down: '\ue5c5',
  brightness_auto: '\ue1ab',
  calendar_month: '\uebcc',
  cast: '\ue307',
  check: '\ue668',
  check_circle: '\uf0be',
  chevron_left: '\ue5cb',
  chevron_right: '\ue5cc',
  close: '\ue5cd',
  contrast: '\ueb37',
  dark_mode: '\ue51c',
  dashboard_customize: '\ue99b',
  delete: '\ue92e',
  devices: '\ue326',
  dns: '\ue875',
  download: '\uf090',
  error: '\uf8b6',
  expand_more: '\ue5cf',
  explore: '\ue87a',
  fast_forward: '\ue01f',
  favorite: '\ue87e',
  folder: '\ue2c7',
  fullscreen: '\ue5d0',
  fullscreen_exit: '\ue5d1',
  graphic_eq: '\ue1b8',
  hd: '\ue052',
  help: '\ue8fd',
  home: '\ue9b2',
  image: '\ue3f4',
  info: '\ue88e',
  keyboard_arrow_down: '\ue313',
  language: '\uea07',
  left_panel_close: '\uf717',
  light_mode: '\ue518',
  link: '\ue250',
  link_off: '\ue16f',
  live_tv: '\ue63a',
  lock: '\ue899',
  logout: '\ue9ba',
  lyrics: '\uec0b',
  menu: '\ue5d2',
  menu_book: '\uea19',
  more_vert: '\ue5d4',
  movie: '\ue404',
  music_note: '\ue405',
  music_video: '\ue063',
  new_releases: '\ue031',
  notifications: '\ue7f5',
  open_in_full: '\uf1ce',
  pause: '\ue034',
  person: '\uf0d3',
  photo_library: '\ue413',
  picture_in_picture_alt: '\ue911',
  play_arrow: '\ue037',
  play_circle: '\ue1c4',
  playlist_add: '\ue03b',
  queue_music: '\ue03d',
  refresh: '\ue5d5',
  repeat: '\ue040',
  search: '\uef7a',
  settings: '\ue8b8',
  shuffle: '\ue043',
  skip_next: '\ue044',
  skip_previous: '\ue045',
  smart_display: '\uf06a',
  sort: '\ue164',
  speed: '\ue9e4',
  star: '\uf09a',
  stop: '\ue047',
  subtitles: '\ue048',
  tv: '\ue63b',
  video_library: '\ue04a',
  videocam: '\ue04b',
  visibility: '\ue8f4',
  visibility_off: '\ue8f5',
  volume_off: '\ue04f',
  volume_up: '\ue050',
  warning: '\uf083',
};

export type IconName = keyof typeof CODE_POINTS;

type IconProps = {
  name: IconName;
  /** For what is on, or where the user is. */
  isFilled?: boolean;
  className?: string;
  /** For an icon that says something that no word beside it does. */
  label?: string;
};

/** Those that point along the line of reading turn with it. What plays runs to the right in every language. */
const POINTS_ALONG: IconName[] = ['arrow_back', 'chevron_left', 'chevron_right', 'left_panel_close', 'sort'];

export function Icon({ name, isFilled, className = '', label }: IconProps) {
  const meaning = label ? ({ role: 'img', 'aria-label': label } as const) : ({ 'aria-hidden': true } as const);
  const looks = [styles.icon, isFilled && styles.filled, POINTS_ALONG.includes(name) && styles.along, className];
  return (
    <span className={looks.filter(Boolean).join(' ')} {...meaning}>
      {CODE_POINTS[name]}
    </span>
  );
}
