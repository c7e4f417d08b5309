import type { Box } from '#engine';
import type { Options } from './fake-app';

interface Film extends Box {
  src: string;
  plays: number;
  end?(): void;
}

/** The videos that the fake of WeChat draws above the game. */
export class Films {
  private readonly all = new Set<Film>();

  /** The films that are on the screen now. */
  get shown(): Film[] {
    return [...this.all].map(({ src, plays, x, y, width, height }) => ({ src, plays, x, y, width, height }));
  }

  /** Lets each film come to its end. */
  end(): void {
    for (const film of [...this.all]) film.end?.();
  }

  /** The app's `createVideo`. */
  readonly create = (options: Options): object => {
    const film = {
      ...(options as unknown as Film),
      plays: 0,
      play: (): void => void film.plays++,
      destroy: (): void => void this.all.delete(film),
      onEnded: (end: () => void): void => void Object.assign(film, { end }),
      onError(): void {},
    };
    this.all.add(film);
    return film;
  };
}
