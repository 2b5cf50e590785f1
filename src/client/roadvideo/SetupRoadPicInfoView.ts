/*
 * Pages through the cameras handed over in `tagCamerasParam` and lets the user put the one in
 * sight into a slot. The slots live in the `selection` of the shared browsing state, so cameras of
 * several tags can come together there. `save` passes that map on to the screen that saves the
 * road. Once the user has the highest number of saved roads, slots and save button are left out.
 */
import './SetupRoadPicInfoView.css';
import { html, nothing } from 'lit-html';
import type { AddressAndDeviceInfoV2 } from '../../shared/model/AddressAndDeviceInfoV2';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { footBar } from '../core/ui/view/footBar';
import { RoadVideoPlace } from '../places';
import { CameraPagerView } from './CameraPagerView';
import { GuideOverlay } from './GuideOverlay';
import { icon } from './icons';
import { browsingParam, type Selection, selectionParam, tagCamerasParam } from './params';
import { countTap, mostSavedRoads } from './rules';

/**
 * Keys of the selection map, counted from 0; the label counts from 1, so slot 0 is read out as
 * 第1格.
 */
const slots = [0, 1, 2, 3, 4, 5, 6, 7];

/** The cameras of one tag, and the slots in which those of several tags are collected for a saved road. */
export class SetupRoadPicInfoView extends CameraPagerView<AddressAndDeviceInfoV2> {
  protected override cameras = this.requiredParam(tagCamerasParam, () => this.openHome()) ?? [];
  protected readonly labels = { pictures: 'jtlkPicBtn', video: 'jtlkVideoBtn' };
  private readonly browsing = this.param(browsingParam);
  /**
   * The map itself is shared, not copied: a change here is seen by whoever holds the browsing
   * state. Without that state, a new map starts empty.
   */
  private readonly selection: Selection = this.browsing?.selection ?? new Map();
  private readonly canSave = (this.browsing?.savedRoads.length ?? 0) < mostSavedRoads;

  override getTitle() {
    return this.cameras[0]?.tag ?? '实时路况';
  }

  override onLoad(): void {
    super.onLoad();
    if (!this.cameras.length) return;
    const guide = new GuideOverlay();
    this.atEnd(() => guide.hide());
    guide.showOnce('SetupRoadPicInfoView', 'zhiying01');
    // The pictures start loading while the guide may still cover the screen.
    this.showPictures();
  }

  protected roadName() {
    const { district, tag } = this.cameras[0] ?? {};
    // `join` turns a missing district or tag into empty text, so the share text never shows the
    // word undefined.
    return [district, tag].join('');
  }

  protected belowKeys() {
    if (!this.canSave || !this.cameras.length) return nothing;
    return html`<div class="roadPicInfo_slots card">${slots.map((slot) => this.slot(slot))}</div>`;
  }

  protected override footer() {
    if (!this.canSave || !this.selection.size) return nothing;
    return footBar(html`<button class="primary" @click=${() => this.save()}>保存</button>`);
  }

  private slot(slot: number) {
    const chosen = this.selection.get(slot);
    const picture = chosen?.picture ? html`<img src=${chosen.picture} alt="" />` : icon.camera;
    return html`<button class=${chosen ? 'filled' : ''} aria-label=${chosen?.camera.title ?? `收藏到第${slot + 1}格`}
      @click=${() => this.onSlotTap(slot)}>${chosen ? picture : icon.plus}</button>`;
  }

  private onSlotTap(slot: number): void {
    countTap('jtlkCollect');
    const { selection, pager } = this;
    const chosen = selection.get(slot);
    const camera = this.cameras[pager.page];
    // A tap on a filled slot offers to empty it, whichever camera is in sight; the entry goes only
    // after the user confirms.
    if (chosen) {
      Dialogs.confirm('系统提示', `是否删除:${chosen.camera.tag}`, () => {
        selection.delete(slot);
        this.draw();
      });
    } else if ([...selection.values()].some((other) => other.camera.title === camera.title)) {
      // Cameras are told apart by title, so a second one with the same title is refused for every
      // slot.
      Dialogs.alert('系统提示', '该路口已经收藏！');
    } else {
      // A picture that hasn't come is stored as an empty string, for which `slot` draws the camera
      // icon.
      selection.set(slot, { camera, picture: this.pictures[pager.page] ?? '' });
      this.draw();
    }
  }

  private save(): void {
    countTap('jtlkSaveBtn');
    this.putParam(selectionParam, this.selection);
    this.goTo(new RoadVideoPlace('SetupSaveRoadInfoView'));
  }
}
