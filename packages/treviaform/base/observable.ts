type Listener<Value> = (value: Value) => void;

/** Passes each published value to the listeners of that moment. */
export class Subject<Value> {
  private readonly listeners = new Set<Listener<Value>>();

  /** Adds a listener, and returns the function that removes it. */
  readonly listen = (listener: Listener<Value>): (() => void) => {
    const own: Listener<Value> = (value) => listener(value);
    this.listeners.add(own);
    return () => void this.listeners.delete(own);
  };

  next(value: Value): void {
    for (const listener of [...this.listeners]) listener(value);
  }
}

/** A subject that keeps its last value. Publishing an equal value does nothing. */
export class Observable<Value> extends Subject<Value> {
  constructor(private value: Value) {
    super();
  }

  readonly getValue = (): Value => this.value;

  /** Like `listen`, but the listener is also called at once with the present value. */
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
