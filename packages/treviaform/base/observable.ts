type Listener<Value> = (value: Value) => void;

/** Tells its listeners what is published after they began to listen. */
export class Subject<Value> {
  private readonly listeners = new Set<Listener<Value>>();

  /** Answers what ends the subscription. */
  readonly listen = (listener: Listener<Value>): (() => void) => {
    const own: Listener<Value> = (value) => listener(value);
    this.listeners.add(own);
    return () => void this.listeners.delete(own);
  };

  next(value: Value): void {
    for (const listener of [...this.listeners]) listener(value);
  }
}

/** A subject with a current value. Nothing is published when nothing changes. */
export class Observable<Value> extends Subject<Value> {
  constructor(private value: Value) {
    super();
  }

  readonly getValue = (): Value => this.value;

  /** Like `listen`, but the current value is told at once. */
  subscribe(listener: Listener<Value>): () => void {
    const unsubscribe = this.listen(listener);
    listener(this.value);
    return unsubscribe;
  }

  override next(value: Value): void {
    if (Object.is(value, this.value)) return;
    this.value = value;
    super.next(value);
  }
}
