import type { Source } from '../base/records';
import { flatten } from '../formula/elements';
import { CALCULATION_ERROR, FieldFormula } from '../formula/FieldFormula';
import { isIncomputable, toBoolean, toText } from '../formula/values';
import { Var } from '../model/Var';
import { isSameAnswer } from '../services/storedLists';

type Trigger = (owner: Var, formula: FieldFormula) => void;

/** Whether a condition holds. One whose formula fails has no value, and doesn't. */
const holds = (formula: FieldFormula) => toBoolean(formula.getResult().value);

const triggerVisibleCondition: Trigger = (owner, formula) => owner.setIsVisible(holds(formula));
const triggerRequiredCondition: Trigger = (owner, formula) => owner.setIsRequired(holds(formula));
const triggerImportantCondition: Trigger = (owner, formula) => owner.setIsImportant(holds(formula));
const triggerWarningCondition: Trigger = (owner, formula) => owner.setIsWarning(holds(formula));
const triggerReadOnlyCondition: Trigger = (owner, formula) => owner.setIsReadOnly(holds(formula));

const triggerValueChanged: Trigger = (owner, formula) => {
  const { value, hasError, errorMessage } = formula.getResult();
  const isAbsent = value === undefined || value === null;
  if (!hasError) owner.setValue(isAbsent ? undefined : isIncomputable(value) ? '' : toText(value));
  owner.setError(hasError ? errorMessage : null);
};

/** The identifiers of the fields that a formula reads. */
const getAllObservableElementIds = (formula: FieldFormula) =>
  new Set(
    flatten(formula.value)
      .map((element) => element.getElement())
      .filter((field) => field instanceof Var),
  );

interface Wire {
  owner: Var;
  formula: FieldFormula;
  trigger: Trigger;
  /** True once the formula was found in a ring that never settles. It isn't evaluated any more. */
  isCut?: boolean;
  /** Whether a field that the formula reads has got another answer since the form was opened. */
  isDue?: boolean;
}

/**
 * How many repeated evaluations one change may cause. Only formulas that depend on each other in a ring are evaluated
 * more than once, and most rings settle after a few turns.
 */
const MOST_REPEATS = 1000;

/** A ring that joins texts makes them longer at each turn: every hundred letters count as one more evaluation. */
const weigh = ({ state }: Var) => 1 + (state.currentValue?.length ?? 0) / 100;

/** Evaluates the formulas again when a field that they read gets another value, before that field's setter returns. */
export class TreviaSubscriptionsManager {
  private subscriptions: (() => void)[] = [];
  private fields: readonly Var[] = [];
  private initializedData?: Source | null;
  private wires: Wire[] = [];
  private readonly readers = new Map<Var, Wire[]>();
  private readonly waiting = new Set<Wire>();
  private isRunning = false;
  private isOpening = false;

  startSubscriptions(fields: readonly Var[], initializedData?: Source | null): void {
    this.stopSubscriptions();
    this.fields = fields;
    this.initializedData = initializedData;
    for (const owner of fields) {
      const options = owner.varOptions;
      this.initSubscription(owner, options.conditionVisibleFormula, triggerVisibleCondition);
      this.initSubscription(owner, options.conditionRequiredFormula, triggerRequiredCondition);
      this.initSubscription(owner, options.conditionImportantFormula, triggerImportantCondition);
      this.initSubscription(owner, options.conditionWarningFormula, triggerWarningCondition);
      this.initSubscription(owner, options.conditionReadonlyFormula, triggerReadOnlyCondition);
      if (options.isFinal) continue;

      const formula = owner.read('formula');
      const isOnDisplay = owner.read('calculateOnDisplay') === 'yes';
      if (formula) this.initSubscription(owner, new FieldFormula(formula, true), triggerValueChanged, isOnDisplay);
      if (owner.read('@calculFieldValueAutoTrigger') === 'yes') {
        const second = owner.read('calculFieldValue') || formula;
        if (second) this.initSubscription(owner, new FieldFormula(second, true), triggerValueChanged);
      }
    }
    this.wires = this.sortWires();
    this.isOpening = true;
    this.run();
    this.isOpening = false;
  }

  stopSubscriptions(): void {
    this.subscriptions.forEach((unsubscribe) => unsubscribe());
    this.subscriptions = [];
    this.wires = [];
    this.readers.clear();
  }

  private initSubscription(owner: Var, formula: FieldFormula | undefined, trigger: Trigger, isDueNow = true): void {
    if (!formula) return;
    formula.parseFormula(this.fields, this.initializedData, owner.varOptions.idForm);
    const wire: Wire = { owner, formula, trigger };
    const sources = getAllObservableElementIds(formula);
    this.wires.push(wire);
    for (const source of sources) (this.readers.get(source) ?? this.watch(source)).push(wire);
    // A formula that can't be connected is evaluated once, to report its error even if no field ever triggers it.
    if (isDueNow || sources.size > 0 || formula.isBroken()) this.waiting.add(wire);
  }

  private watch(source: Var): Wire[] {
    const readers: Wire[] = [];
    let seen = source.state.currentValue;
    const unsubscribe = source.currentState.listen(() => {
      const [before, now] = [seen, source.state.currentValue];
      if (now === before) return;
      seen = now;
      // Some fields rewrite their value when they are shown, and some figures are first computed when the form opens.
      const isSame = (other = '') => isSameAnswer(source.varOptions.type, before ?? '', other);
      const isOther = !isSame(now) && !(this.isOpening && isSame());
      for (const wire of readers) {
        wire.isDue ||= isOther;
        this.waiting.add(wire);
      }
      this.run();
    });
    this.subscriptions.push(unsubscribe);
    this.readers.set(source, readers);
    return readers;
  }

  /** The formulas that read what this one writes. */
  private listNext({ owner, trigger, isCut }: Wire): Wire[] {
    return trigger === triggerValueChanged && !isCut ? (this.readers.get(owner) ?? []) : [];
  }

  /** Whether a formula leaves the stored value alone, which the user may have corrected. */
  private isKept({ owner, trigger, isDue }: Wire): boolean {
    return trigger === triggerValueChanged && !isDue && owner.wasFilled() && !owner.isComputed();
  }

  /**
   * Puts each formula before those that depend on its result, so that a change evaluates each of them once. The others
   * stay in the order of the template.
   */
  private sortWires(): Wire[] {
    const sorted: Wire[] = [];
    const seen = new Set<Wire>();
    const place = (wire: Wire) => {
      if (seen.has(wire)) return;
      seen.add(wire);
      // Whether the user can edit a field decides what its formula does with a stored value.
      const isLocking = wire.trigger === triggerReadOnlyCondition;
      const locked = isLocking
        ? this.wires.filter((one) => one.owner === wire.owner && one.trigger === triggerValueChanged)
        : [];
      for (const next of [...locked, ...this.listNext(wire)].reverse()) place(next);
      sorted.push(wire);
    };
    [...this.wires].reverse().forEach(place);
    return sorted.reverse();
  }

  /** Evaluates the waiting formulas, and those that wait because of them. */
  private run(): void {
    if (this.isRunning) return;
    this.isRunning = true;
    const evaluated = new Set<Wire>();
    const valuesBefore = new Map<Var, string | undefined>();
    let repeats = 0;
    try {
      while (this.waiting.size > 0) {
        for (const wire of this.wires) {
          if (!this.waiting.delete(wire) || wire.isCut || this.isKept(wire)) continue;
          const { owner, formula, trigger } = wire;
          if (evaluated.has(wire)) repeats += weigh(owner);
          evaluated.add(wire);
          if (!valuesBefore.has(owner)) valuesBefore.set(owner, owner.state.currentValue);
          const ring = repeats > MOST_REPEATS ? this.findRing(wire) : [];
          if (ring.length === 0) trigger(owner, formula);
          else this.cut(ring, valuesBefore);
        }
      }
    } finally {
      this.isRunning = false;
      this.waiting.clear();
    }
  }

  /** The formulas that this one triggers and that trigger it again, itself included. */
  private findRing(wire: Wire): Wire[] {
    const listReached = (from: Wire) => {
      const reached = new Set(this.listNext(from));
      for (const next of reached) this.listNext(next).forEach((other) => reached.add(other));
      return reached;
    };
    const reached = listReached(wire);
    return reached.has(wire) ? [...reached].filter((other) => listReached(other).has(wire)) : [];
  }

  /** Gives the fields of a ring their former values: what its formulas have computed so far means nothing. */
  private cut(ring: Wire[], valuesBefore: ReadonlyMap<Var, string | undefined>): void {
    for (const wire of ring) wire.isCut = true;
    for (const { owner } of ring) {
      if (valuesBefore.has(owner)) owner.setValue(valuesBefore.get(owner));
      owner.setError(CALCULATION_ERROR);
    }
  }
}
