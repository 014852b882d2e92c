/** The connected professional's own identifier, and that of the account acted for. Others are written "ps-2". */
export const OWN = 'moi' as string & { readonly whose: 'own' };
export const ACCOUNT = 'compte' as string & { readonly whose: 'account' };

/** An argument that is sent as JSON in the body; every other argument is part of the address. */
export class Body<Value = unknown> {
  constructor(readonly value: Value) {}
}

export const BODY = new Body({ texte: 'Été & "co"', liste: [1, null], absent: undefined });

/** An argument that is sent as the only part, "file", of a form. */
export const FILE = new Blob(['contenu'], { type: 'text/plain' });

type Kind = '200 JSON' | '201 JSON' | '200 text' | '201 text' | 'none' | 'file';

/**
 * One call of an operation: its name, its arguments, the verb and address after the base, the kind of answer (with the
 * "Accept" header if it isn't the usual one for that kind), and the status that fails with a message of its own. An
 * operation with optional parameters has a second line, with its required arguments only.
 */
export type Line = [
  operation: string,
  args: unknown[],
  request: string,
  answer: Kind | `${Kind} as ${string}`,
  special?: string,
];

/** The lines of each client, by its key. */
export type SetCases = Record<string, { base: 'securedServices' | 'publicServices' | 'sso'; lines: Line[] }>;

/**
 * The lines for a set of clients. The compiler refuses a line that names the connected professional or the account where
 * the client takes somebody else.
 */
export type CasesOf<Clients> = {
  [Key in keyof Clients]: { base: SetCases[string]['base']; lines: LineOf<Clients[Key]>[] };
};

type LineOf<Client> = {
  [Name in keyof Client]: Client[Name] extends (...args: infer Args) => unknown
    ? [Name & string, { [Index in keyof Args]: Given<Args[Index]> }, Line[2], Line[3], Line[4]?]
    : never;
}[keyof Client];

/** What a line gives for a parameter. */
type Given<Parameter, Names = Named<NonNullable<Parameter>>> = [Names] extends [never]
  ? ((string | number | boolean) & { readonly whose?: undefined }) | Body | Blob | readonly unknown[] | undefined
  : Names extends string
    ? Names
    : Body<Names>;

/** Where a value names the connected professional or the account: itself, or its fields that do. */
type Named<Value> = unknown extends Value
  ? never
  : typeof ACCOUNT extends Value
    ? typeof OWN extends Value
      ? never
      : typeof ACCOUNT
    : typeof OWN extends Value
      ? typeof OWN
      : Value extends readonly (infer Entry)[]
        ? OrNever<Named<Entry>, Named<Entry>[]>
        : Value extends object
          ? OrNever<keyof NamedFields<Value>, NamedFields<Value>>
          : never;

type NamedFields<Value> = {
  [Key in keyof Value as OrNever<Named<NonNullable<Value[Key]>>, Key>]-?: Named<NonNullable<Value[Key]>>;
};

type OrNever<Names, Result> = [Names] extends [never] ? never : Result;
