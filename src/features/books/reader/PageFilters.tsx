/** For pages that are pictures: the papers that change their colours in a way that styles have no word for. */
export const PageFilters = () => (
  <svg width="0" height="0" style={{ position: 'absolute' }} aria-hidden="true">
    {Object.entries(MATRICES).map(([name, values]) => (
      <filter key={name} id={`page-${name}`} colorInterpolationFilters="sRGB">
        <feColorMatrix values={values} />
      </filter>
    ))}
  </svg>
);

/** Each colour times what the paper leaves of it, or darker by a fixed step. */
const scale = (red: number, green: number, blue: number, add = 0) =>
  [`${red} 0 0 0 ${add}`, `0 ${green} 0 0 ${add}`, `0 0 ${blue} 0 ${add}`, '0 0 0 1 0'].join(' ');

const MATRICES = {
  sepia: scale(0xee / 255, 0xdd / 255, 0xbb / 255),
  paper: scale(0xe4 / 255, 0xd7 / 255, 0xc5 / 255),
  blueLight: scale(1, 0.7, 0.5),
  lowBrightness: scale(1, 1, 1, -50 / 255),
};
