import type { EntityAdapter, EntityMap, EntityState, Predicate, Update } from '@ngrx/entity';

/** An entity adapter for reducers that change a draft of their state. */
export class DraftEntityAdapter<T> {
  constructor(private readonly adapter: EntityAdapter<T>) {}

  addOne(entity: T, draft: EntityState<T>): void {
    write(draft, this.adapter.addOne(entity, draft));
  }

  addMany(entities: T[], draft: EntityState<T>): void {
    write(draft, this.adapter.addMany(entities, draft));
  }

  setAll(entities: T[], draft: EntityState<T>): void {
    write(draft, this.adapter.setAll(entities, draft));
  }

  setOne(entity: T, draft: EntityState<T>): void {
    write(draft, this.adapter.setOne(entity, draft));
  }

  removeOne(id: string, draft: EntityState<T>): void {
    write(draft, this.adapter.removeOne(id, draft));
  }

  removeMany(which: string[] | Predicate<T>, draft: EntityState<T>): void {
    // The cast only satisfies the overloads, none of which accepts the union. The adapter itself
    // tells ids from a predicate at run time.
    write(draft, this.adapter.removeMany(which as Predicate<T>, draft));
  }

  removeAll(draft: EntityState<T>): void {
    write(draft, this.adapter.removeAll(draft));
  }

  updateOne(update: Update<T>, draft: EntityState<T>): void {
    write(draft, this.adapter.updateOne(update, draft));
  }

  updateMany(updates: Update<T>[], draft: EntityState<T>): void {
    write(draft, this.adapter.updateMany(updates, draft));
  }

  upsertOne(entity: T, draft: EntityState<T>): void {
    write(draft, this.adapter.upsertOne(entity, draft));
  }

  upsertMany(entities: T[], draft: EntityState<T>): void {
    write(draft, this.adapter.upsertMany(entities, draft));
  }

  map(change: EntityMap<T>, draft: EntityState<T>): void {
    write(draft, this.adapter.map(change, draft));
  }
}

/**
 * Assigns the fields, because replacing the `draft` parameter wouldn't reach the caller. Other
 * fields of the state, such as a loading flag, stay untouched.
 */
function write<T>(draft: EntityState<T>, { ids, entities }: EntityState<T>): void {
  draft.ids = ids;
  draft.entities = entities;
}
