import { vi } from 'vitest';

/** Stands in for the phone's storage in Node. */
class MemoryStorage implements Storage {
  [name: string]: unknown;
  private readonly items = new Map<string, string>();
  /** How many characters fit in. */
  capacity = Number.POSITIVE_INFINITY;

  get length(): number {
    return this.items.size;
  }

  key(index: number): string | null {
    return [...this.items.keys()][index] ?? null;
  }

  getItem(key: string): string | null {
    return this.items.get(key) ?? null;
  }

  setItem(key: string, value: string): void {
    const others = [...this.items].filter(([name]) => name !== key);
    const used = others.reduce((sum, item) => sum + item.join('').length, 0);
    if (used + key.length + value.length > this.capacity) throw new DOMException('Full', 'QuotaExceededError');
    this.items.set(key, value);
  }

  removeItem(key: string): void {
    this.items.delete(key);
  }

  clear(): void {
    this.items.clear();
    this.capacity = Number.POSITIVE_INFINITY;
  }

  /** All items, to be compared with what is expected. */
  all(): Record<string, string> {
    return Object.fromEntries(this.items);
  }
}

/** Call it before the first use of the storage; `clear()` it between tests. */
export function stubStorage(): MemoryStorage {
  const storage = new MemoryStorage();
  vi.stubGlobal('localStorage', storage);
  return storage;
}
