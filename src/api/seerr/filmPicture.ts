const HOST = import.meta.env.VITE_FILM_PICTURES || 'https://image.tmdb.org';
const SIZES = { banner: 'w1920_and_h800_multi_faces', poster: 'w500', original: 'original' };

/** Where the film database has a picture that the request service names. Absent: the title has none. */
export function filmPicture(path: string | undefined, size: keyof typeof SIZES): string | undefined {
  if (!path || /^https?:/.test(path)) return path || undefined; // some services keep pictures themselves
  return `${HOST}/t/p/${SIZES[size]}${path}`;
}
