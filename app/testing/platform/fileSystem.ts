// A phone's file system, played by a folder of this machine.
import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

class Entry {
  readonly uri: string;

  constructor(...parts: (string | Entry)[]) {
    this.uri = join(...parts.map((part) => (typeof part === 'string' ? part : part.uri)));
  }
  get exists() {
    return existsSync(this.uri);
  }
  delete() {
    rmSync(this.uri, { recursive: true });
  }
}

export class Directory extends Entry {
  create() {
    mkdirSync(this.uri, { recursive: true });
  }
}

export class File extends Entry {
  get parentDirectory() {
    return new Directory(dirname(this.uri));
  }
  create() {
    this.write('');
  }
  write(text: string, { encoding }: { encoding?: BufferEncoding } = {}) {
    writeFileSync(this.uri, text, encoding);
  }
}

export const Paths = { cache: new Directory(mkdtempSync(join(tmpdir(), 'phone-'))) };
