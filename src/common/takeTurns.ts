/** Gives one piece of work after the other its turn, also after one that has failed. */
export function takeTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(work: () => Promise<Result>): Promise<Result> => {
    const turn = last.then(work);
    last = turn.catch(() => {}); // whoever asked for it hears of that
    return turn;
  };
}
