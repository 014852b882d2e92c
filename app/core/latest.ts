import { useEffect, useState } from 'react';

export interface Latest {
  /**
   * Gives the answer in `value`, or null once a newer question was asked or the asker has closed.
   * A failure is thrown for the newest question only.
   */
  <Answer>(question: Promise<Answer>): Promise<{ value: Answer } | null>;
  /** Drops the question that is still open. */
  end(): void;
}

/** Of questions that may overtake each other, only the newest gets its answer. */
export function createLatest(): Latest {
  let newest = 0;

  async function latest<Answer>(question: Promise<Answer>) {
    const own = ++newest;
    try {
      const value = await question;
      return own === newest ? { value } : null;
    } catch (error) {
      if (own === newest) throw error;
      return null;
    }
  }

  return Object.assign(latest, {
    end() {
      newest++;
    },
  });
}

/** For a screen: what it asked is dropped when it closes. */
export function useLatest(): Latest {
  const [latest] = useState(createLatest);
  useEffect(() => () => latest.end(), [latest]);
  return latest;
}
