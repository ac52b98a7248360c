/** "now": somebody waits for it; "soon": it is fetched ahead; "later": a letter, a story. */
export type Urgency = 'now' | 'soon' | 'later';

const ranks: Record<Urgency, number> = { now: 0, soon: 1, later: 2 };

interface Call {
  userId: number;
  rank: number;
  /** Broken off, to begin anew. */
  aside: AbortController;
  end: Promise<void>;
}
const calls = new Set<Call>();

/**
 * A model on one's own machine answers one call after another, so whoever waits goes first: what
 * can wait begins after it, and once more when it stood in the way.
 */
export async function* inTurn<Item>(
  userId: number,
  urgency: Urgency,
  work: (aside: AbortSignal) => AsyncGenerator<Item>,
): AsyncGenerator<Item> {
  const rank = ranks[urgency];
  for (;;) {
    const first = () => callsOf(userId).find((other) => other.rank < rank);
    for (let call = first(); call; call = first()) await call.end;

    const aside = new AbortController();
    let end = () => {};
    const call: Call = {
      userId,
      rank,
      aside,
      end: new Promise((resolve) => {
        end = resolve;
      }),
    };
    calls.add(call);
    try {
      yield* work(aside.signal);
    } finally {
      calls.delete(call);
      end();
    }
    if (!aside.signal.aborted) return;
  }
}

/** For a call that hears nothing: perhaps the model is busy with what could wait. */
export function makeRoom(userId: number, urgency: Urgency) {
  for (const { rank, aside } of callsOf(userId)) if (rank > ranks[urgency]) aside.abort();
}

const callsOf = (userId: number) => [...calls].filter((call) => call.userId === userId);
