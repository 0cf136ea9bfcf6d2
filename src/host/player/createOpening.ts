interface Piece {
  path: string;
  startSeconds: number;
}

/** So many pieces the player may read before it jumps to its place. */
const MOST_PIECES = 4;

/**
 * A player opens a converted film by its first pieces, wherever it is to begin. The server would convert these, and only
 * then what is to be seen. So the player gets the pieces from that place instead, as if they were the first ones, until it
 * jumps there itself.
 */
export function createOpening(beginsAtSeconds: number) {
  let pieces: readonly Piece[] = [];
  let firstIndex = 0;
  let readPieces = 0;
  let isOver = false;

  return {
    /** Takes a list of pieces from the player's way. */
    learn(playlist: string, playlistPath: string): void {
      if (pieces.length > 0 || !playlist.includes('#EXTINF')) return;
      pieces = readPieceList(playlist, playlistPath);
      firstIndex = pieces.findLastIndex(({ startSeconds }) => startSeconds <= beginsAtSeconds);
      isOver = firstIndex < MOST_PIECES;
    },

    /** What to send in place of a piece, and by how much it has to come earlier. */
    findStandIn(path: string): { path: string; earlierSeconds: number } | undefined {
      const index = pieces.findIndex(piece => piece.path === path);
      if (isOver || index < 0) return undefined;
      const standIn = pieces[firstIndex + index];
      isOver = index !== readPieces || index === MOST_PIECES || !standIn;
      if (isOver) return undefined;
      readPieces++;
      return { path: standIn!.path, earlierSeconds: standIn!.startSeconds - pieces[index]!.startSeconds };
    },
  };
}

/** Only of transport streams: their times can be moved on the way. */
function readPieceList(playlist: string, playlistPath: string): Piece[] {
  let seconds = 0;
  return [...playlist.matchAll(/^#EXTINF:([\d.]+)(?![\d.]).*\n(?:#.*\n)*(.+)/gm)].flatMap(([, length, address]) => {
    const startSeconds = seconds;
    seconds += Number(length);
    const { pathname, search } = new URL(address!, `http://server${playlistPath}`);
    return pathname.endsWith('.ts') ? [{ path: pathname + search, startSeconds }] : [];
  });
}
