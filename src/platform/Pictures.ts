export interface PictureCalls {
  /**
   * The server at this address hears from now on who asks for its pictures. The headers go to no other server. Absent:
   * nobody is signed in any more.
   */
  signInForPictures(signIn?: PictureSignIn): Promise<void>;
}

export interface PictureSignIn {
  address: string;
  headers: Record<string, string>;
}
