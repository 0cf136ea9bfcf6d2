import styles from './Icon.module.css';

/**
 * Where each icon stands in the font, which holds no others: it is cut out of Material Symbols Outlined, with the weights
 * from 300 to 500 and the fill.
 */
const CODE_POINTS = {
  add: '\ue145',
  add_circle: '\ue147',
  album: '\ue019',
  arrow_back: '\ue5c4',
  arrow_downward: '\ue5db',
  arrow_drop_down: '\ue5c5',
  arrow_forward: '\ue5c8',
  arrow_upward: '\ue5d8',
  aspect_ratio: '\ue85b',
  auto_stories: '\ue666',
  block: '\ue033',
  bookmark: '\ue866',
  bookmark_remove: '\ue59a',
  brightness_auto: '\ue1ab',
  bug_report: '\ue868',
  calendar_month: '\uebcc',
  cast: '\ue307',
  cast_connected: '\ue308',
  check: '\ue668',
  check_circle: '\uf0be',
  chevron_left: '\ue5cb',
  chevron_right: '\ue5cc',
  close: '\ue5cd',
  cloud_off: '\ue2c1',
  connected_tv: '\ue998',
  content_copy: '\ue14d',
  contrast: '\ueb37',
  dark_mode: '\ue51c',
  dashboard_customize: '\ue99b',
  delete: '\ue92e',
  desktop_windows: '\ue30c',
  devices: '\ue326',
  dns: '\ue875',
  download: '\uf090',
  download_done: '\ue9aa',
  drag_indicator: '\ue945',
  edit: '\ue150',
  equalizer: '\ue01d',
  error: '\uf8b6',
  event: '\ue24f',
  expand_less: '\ue5ce',
  expand_more: '\ue5cf',
  explore: '\ue87a',
  fast_forward: '\ue01f',
  fast_rewind: '\ue020',
  favorite: '\ue87e',
  feedback: '\ue626',
  filter_list: '\ue152',
  fit_screen: '\uea10',
  folder: '\ue2c7',
  format_size: '\ue245',
  forward_10: '\ue056',
  fullscreen: '\ue5d0',
  fullscreen_exit: '\ue5d1',
  graphic_eq: '\ue1b8',
  groups: '\uf233',
  hard_drive: '\uf80e',
  hd: '\ue052',
  help: '\ue8fd',
  high_quality: '\ue024',
  history: '\ue28e',
  home: '\ue9b2',
  hourglass_top: '\uea5b',
  image: '\ue3f4',
  info: '\ue88e',
  keyboard_arrow_down: '\ue313',
  keyboard_arrow_up: '\ue316',
  language: '\uea07',
  laptop_mac: '\ue320',
  left_panel_close: '\uf717',
  library_music: '\ue030',
  light_mode: '\ue518',
  link: '\ue250',
  link_off: '\ue16f',
  live_tv: '\ue63a',
  lock: '\ue899',
  login: '\uea77',
  logout: '\ue9ba',
  lyrics: '\uec0b',
  menu: '\ue5d2',
  menu_book: '\uea19',
  more_horiz: '\ue5d3',
  more_vert: '\ue5d4',
  movie: '\ue404',
  music_note: '\ue405',
  music_video: '\ue063',
  new_releases: '\ue031',
  notifications: '\ue7f5',
  notifications_active: '\ue7f7',
  open_in_full: '\uf1ce',
  open_in_new: '\ue895',
  pause: '\ue034',
  pause_circle: '\ue035',
  pending: '\uef64',
  person: '\uf0d3',
  person_add: '\ue7fe',
  phone_android: '\ue324',
  phone_iphone: '\ue325',
  photo_library: '\ue413',
  picture_in_picture_alt: '\ue911',
  play_arrow: '\ue037',
  play_circle: '\ue1c4',
  playlist_add: '\ue03b',
  playlist_play: '\ue05f',
  playlist_remove: '\ueb80',
  queue_music: '\ue03d',
  refresh: '\ue5d5',
  remove: '\ue15b',
  repeat: '\ue040',
  replay: '\ue042',
  replay_10: '\ue059',
  restart_alt: '\uf053',
  schedule: '\ue192',
  search: '\uef7a',
  search_off: '\uea76',
  settings: '\ue8b8',
  share: '\ue80d',
  shuffle: '\ue043',
  skip_next: '\ue044',
  skip_previous: '\ue045',
  smart_display: '\uf06a',
  smartphone: '\ue0d4',
  sort: '\ue164',
  speaker: '\ue32d',
  speed: '\ue9e4',
  star: '\uf09a',
  sticky_note_2: '\uf1fc',
  stop: '\ue047',
  subtitles: '\ue048',
  swap_vert: '\ue0c3',
  sync: '\ue627',
  tablet_mac: '\ue331',
  text_decrease: '\ueadd',
  text_increase: '\ueae2',
  thumb_down: '\ue816',
  thumb_up: '\ue817',
  timer: '\ue425',
  toc: '\ue8de',
  today: '\ue8df',
  tune: '\ue429',
  tv: '\ue63b',
  undo: '\ue166',
  video_library: '\ue04a',
  videocam: '\ue04b',
  view_in_ar: '\ue9fe',
  visibility: '\ue8f4',
  visibility_off: '\ue8f5',
  volume_off: '\ue04f',
  volume_up: '\ue050',
  warning: '\uf083',
  zoom_in: '\ue8ff',
  zoom_out: '\ue900',
};

export type IconName = keyof typeof CODE_POINTS;

export const ICON_NAMES = Object.keys(CODE_POINTS) as IconName[];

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

/** What plays is filled always: as a mere outline it would look switched off. */
const SOLID: IconName[] = ['pause', 'play_arrow', 'skip_next', 'skip_previous', 'stop'];

export function Icon({ name, isFilled, className = '', label }: IconProps) {
  const meaning = label ? ({ role: 'img', 'aria-label': label } as const) : ({ 'aria-hidden': true } as const);
  const looks = [
    styles.icon,
    (isFilled || SOLID.includes(name)) && styles.filled,
    POINTS_ALONG.includes(name) && styles.along,
    className,
  ];
  return (
    <span className={looks.filter(Boolean).join(' ')} {...meaning}>
      {CODE_POINTS[name]}
    </span>
  );
}
