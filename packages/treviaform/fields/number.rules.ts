export interface NumberRules {
  isDecimal: boolean;
  min?: string;
  max?: string;
  decimals?: string;
}

export const normalizeNumber = (text: string) => text.replace(',', '.').replace(/\s/g, '');

function checkRange(number: number, { min, max }: NumberRules): string | null {
  const isOutside = (min && number < Number(min)) || (max && number > Number(max));
  if (!isOutside) return null;
  if (min && max) return `La valeur doit être comprise entre ${min} et ${max}`;
  return min ? `La valeur doit être supérieure ou égale à ${min}` : `La valeur doit être inférieure ou égale à ${max}`;
}

/** The reason why a typed number is refused, if it is. */
export function checkNumber(typed: string, rules: NumberRules): string | null {
  const text = normalizeNumber(typed);
  if (text === '') return null;
  const number = parseFloat(text);
  const shortest = text.includes('.') ? text.replace(/0*$/, '').replace(/\.$/, '') : text;

  if (!/^-?\d+(\.\d*)?$/.test(text) || shortest !== String(number)) return 'Veuillez saisir un nombre';
  if (number < 0) return 'La valeur ne peut pas être négative';
  if (!rules.isDecimal && !Number.isInteger(number))
    return 'Vous ne pouvez pas entrer de valeur décimale dans ce champ';
  const isTooFine = rules.decimals && (text.split('.')[1] ?? '').length > Number(rules.decimals);
  return (
    checkRange(number, rules) ?? (isTooFine ? `La valeur doit avoir au maximum ${rules.decimals} décimale(s)` : null)
  );
}
