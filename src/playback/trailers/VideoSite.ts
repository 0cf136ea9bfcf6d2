/** A video of a public site, where films have their trailers. */
export interface SiteVideo {
  id: string;
  title: string;
  author?: string;
  description?: string;
  durationSeconds: number;
  pictureUrl?: string;
  /** Picture and sound in one, from the worst to the best. */
  streams: readonly string[];
}

/** All that the app needs of such a site. */
export interface VideoSite {
  /** Fails where the site doesn't answer, or doesn't give the video away. */
  findVideo(id: string): Promise<SiteVideo>;
  /** The ids of its videos. */
  listPlaylist(id: string): Promise<readonly string[]>;
}
