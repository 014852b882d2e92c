/** The platform may leave out any field of a record, or send null for it. */
export type Sparse<Fields> = { [Name in keyof Fields]?: Fields[Name] | null };

/** A record that the platform keeps: only its identifier is sure. */
export type Stored<Fields> = { Id: number } & Sparse<Fields>;
