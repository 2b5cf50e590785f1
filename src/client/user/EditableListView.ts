/*
 * Keeps the editing mode and the selection for a list of deletable rows. A subclass supplies the
 * items and the deletion, and draws its rows with `isSelected` and `toggle`. Each change of mode
 * or selection redraws the screen, which also brings header and footer up to date.
 */
import './EditableListView.css';
import { html, nothing } from 'lit-html';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { footKeys } from '../core/ui/view/footBar';
import { headerKey, PhoneView } from '../core/ui/view/PhoneView';
import { UserPlace } from '../places';

/** A list below "我" whose rows can be chosen and deleted several at once. */
export abstract class EditableListView<T> extends PhoneView {
  protected isEditing = false;
  /** In the order in which they were chosen. */
  private selected: readonly T[] = [];

  override init(): void {
    this.setBackText('我');
    super.init();
    this.takeBack(() => this.goTo(new UserPlace()));
  }

  /** What the list shows now. */
  protected abstract items(): readonly T[];

  protected abstract delete(selected: readonly T[]): void;

  /**
   * `data-ready` only marks the key: it can be tapped with nothing chosen, and `deleteSelected`
   * then asks for a choice.
   */
  protected override footer() {
    if (!this.isEditing) return nothing;
    const count = this.selected.length;
    return footKeys(html`
      <button @click=${() => this.toggleAll()}>${this.isAllSelected() ? '取消全选' : '全选'}</button>
      <button class="editableList_delete" ?data-ready=${count > 0} @click=${() => this.deleteSelected()}>${count ? `删除(${count})` : '删除'}</button>
    `);
  }

  /**
   * Both directions drop the selection. It holds the row objects themselves, so a subclass that
   * loads its rows anew must pass through here, or old objects would stay selected.
   */
  protected setEditing(isEditing: boolean): void {
    this.isEditing = isEditing;
    this.selected = [];
    this.draw();
  }

  /** An empty list has nothing to edit. */
  protected override headerRight() {
    if (!this.isEditing && !this.items().length) return nothing;
    return headerKey(this.isEditing ? '取消' : '编辑', () => this.setEditing(!this.isEditing));
  }

  /** Nothing while rows can't be chosen. */
  protected isSelected(item: T): boolean | undefined {
    return this.isEditing ? this.selected.includes(item) : undefined;
  }

  protected toggle(item: T): void {
    if (!this.isEditing) return;
    // A new array is built because `toggleAll` may have stored the very array that `items`
    // returned; changing that in place would change the list.
    const { selected } = this;
    this.select(selected.includes(item) ? selected.filter((other) => other !== item) : [...selected, item]);
  }

  private toggleAll(): void {
    this.select(this.isAllSelected() ? [] : this.items());
  }

  private deleteSelected(): void {
    if (this.selected.length) this.delete(this.selected);
    else Dialogs.alert('系统提示', '请选择要删除的条目');
  }

  private select(items: readonly T[]): void {
    this.selected = items;
    this.draw();
  }

  private isAllSelected(): boolean {
    // Comparing counts is enough while the selection comes from the current items. The first
    // condition keeps an empty list from counting as fully selected.
    return this.selected.length > 0 && this.selected.length === this.items().length;
  }
}
