import type { Source } from '../base/records';
import { flatten } from '../formula/elements';
import { CALCULATION_ERROR, FieldFormula } from '../formula/FieldFormula';
import { toBoolean, toText } from '../formula/values';
import { Var } from '../model/Var';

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
  if (!hasError) owner.setValue(value === undefined || value === null ? undefined : toText(value));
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
}

/** An evaluation that waits, with the one that caused it. */
interface Run {
  wire: Wire;
  cause?: Run;
  depth: number;
}

/**
 * How many evaluations a ring of formulas may need beyond the longest possible chain. Halving a
 * value reaches 0 in 1075 turns.
 */
const RING_ALLOWANCE = 2500;

function isOnRing(run: Run): boolean {
  for (let cause = run.cause; cause; cause = cause.cause) if (cause.wire === run.wire) return true;
  return false;
}

/** Evaluates the formulas again when a field that they read gets another value, before that field's setter returns. */
export class TreviaSubscriptionsManager {
  private subscriptions: (() => void)[] = [];
  private fields: readonly Var[] = [];
  private initializedData?: Source | null;
  // The evaluations wait in a queue: with nested calls, a long chain of formulas would overflow the stack.
  private readonly waiting = new Map<Wire, Run>();
  private running?: Run;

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

      const formula = owner.read('formula');
      const isOnDisplay = owner.read('calculateOnDisplay') === 'yes';
      if (formula) this.initSubscription(owner, new FieldFormula(formula), triggerValueChanged, isOnDisplay);
      if (owner.read('@calculFieldValueAutoTrigger') === 'yes') {
        const second = owner.read('calculFieldValue') || formula;
        if (second) this.initSubscription(owner, new FieldFormula(second), triggerValueChanged);
      }
    }
  }

  stopSubscriptions(): void {
    this.subscriptions.forEach((unsubscribe) => unsubscribe());
    this.subscriptions = [];
  }

  private initSubscription(owner: Var, formula: FieldFormula | undefined, trigger: Trigger, isDueNow = true): void {
    if (!formula) return;
    formula.parseFormula(this.fields, this.initializedData, owner.varOptions.idForm);
    const wire = { owner, formula, trigger };
    const sources = getAllObservableElementIds(formula);

    for (const source of sources) {
      let seen = source.state.currentValue;
      const unsubscribe = source.currentState.listen(() => {
        if (source.state.currentValue === seen) return;
        seen = source.state.currentValue;
        this.run(wire);
      });
      this.subscriptions.push(unsubscribe);
    }
    // A formula that can't be connected is evaluated once, to report its error even if no field ever triggers it.
    if (isDueNow || sources.size > 0 || formula.isBroken()) this.run(wire);
  }

  private run(first: Wire): void {
    const cause = this.running;
    if (!this.waiting.has(first)) this.waiting.set(first, { wire: first, cause, depth: (cause?.depth ?? 0) + 1 });
    if (cause) return;

    const cut = new Set<Var>();
    try {
      for (const [wire, run] of this.waiting) {
        this.waiting.delete(wire);
        this.running = run;
        const { owner, formula, trigger } = wire;
        if (run.depth > this.fields.length + RING_ALLOWANCE && isOnRing(run)) cut.add(owner);
        if (trigger === triggerValueChanged && cut.has(owner)) owner.setError(CALCULATION_ERROR);
        else trigger(owner, formula);
      }
    } finally {
      this.running = undefined;
      this.waiting.clear();
    }
  }
}
