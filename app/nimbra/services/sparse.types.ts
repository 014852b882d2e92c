/** A record of the platform: any of its fields may be missing or null. */
export type Sparse<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** A stored record of the platform: only its identifier is always there. */
export type Stored<Fields> = { Id: number } & Sparse<Fields>;
