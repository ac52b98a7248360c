/*
 * Runs everything a learner does with lecture materials: listing, uploading, having them read,
 * renaming, deleting and taking one into the talk. Each function reads the shared store, calls the
 * server and writes the outcome back, with flags or ids marking what is under way. Uploading and
 * starting finish with a reload of the list, and while something is still being read, polling
 * repeats that reload silently. A material has to be completed and open before it can be talked
 * about.
 */
import type { LectureMaterial } from '@/core/api/materials';
import { reasonOf } from '@/core/reason';
import { ownText, t } from '@/core/texts';
import { filePart } from '@/platform/file-part';
import { askWhile } from './ask-while';
import { type Learning, told } from './learning';
import { detailMaterial, type LectureState, selectedMaterial } from './lecture-state';
import {
  getDocumentUploadMimeType,
  getPickedFileName,
  getPickedTitle,
  isSupportedDocumentPick,
  LARGEST_DOCUMENT,
} from './picked-file';
import {
  getMaterialKeyPoints,
  getMaterialTitle,
  getMaterialValue,
  isCompletedMaterial,
  isProcessingMaterial,
  normalizeId,
  normalizeMaterialKind,
} from './records';

interface Loading {
  mode?: 'initial' | 'refresh';
  /** Nobody asked for it, so nobody hears of it. */
  silent?: boolean;
}

export async function loadMaterials(
  { place, server, state, alert }: Learning,
  { mode = 'initial', silent = false }: Loading = {},
) {
  // Without a companion the server isn't asked, and a list left from an earlier place is emptied.
  if (!place.soulId) return state.setState({ materials: [] });
  // Used for switching on and off alike, so a load clears the very flag it set. A silent one
  // touches neither.
  const shows = (is: boolean): Partial<LectureState> =>
    silent ? {} : mode === 'refresh' ? { refreshing: is } : { loading: is };
  state.setState(shows(true));
  try {
    const answer = await server.getLectureMaterials(told(place));
    const materials = Array.isArray(answer.materials) ? answer.materials : [];
    // The selection is read when the answer arrives, so a choice made while waiting counts. With
    // '3' selected, the ids 5 and 3 keep '3', 5 alone selects '5', and an empty list selects
    // nothing.
    state.setState(({ selectedId }) => {
      const ids = materials.map(({ id }) => normalizeId(id));
      return { materials, selectedId: ids.includes(selectedId) ? selectedId : (ids[0] ?? '') };
    });
  } catch (error) {
    if (!silent) alert(t('加载失败'), reasonOf(error));
  }
  state.setState(shows(false));
}

export async function uploadDocument(learning: Learning) {
  const { place, server, state, alert, pickDocument } = learning;
  if (state.getState().uploading) return;
  if (!place.soulId) return alert(t('角色暂时不可用'));
  try {
    const file = await pickDocument();
    if (!file) return;
    // A size the picker doesn't know counts as 0 and passes; a file of exactly the limit passes
    // too.
    if ((file.size ?? 0) > LARGEST_DOCUMENT) return alert(t('文件过大'), t('资料不能超过100MB'));
    if (!file.uri) return alert(t('素材读取失败'));
    if (!isSupportedDocumentPick(file)) {
      return alert(
        t('上传失败'),
        t('仅支持 PDF / PPTX / TXT / Markdown / CSV / JPG / PNG / WEBP 格式'),
      );
    }
    // Set only after the checks, so a refused file never shows as uploading. Their early returns
    // still run the finally block, which then just writes the resting values.
    state.setState({ uploading: true, uploadPercent: 1 });
    const name = getPickedFileName(file.name || file.uri, 'lecture_document');
    const form = new FormData();
    form.append('file', await filePart(file.uri, name, getDocumentUploadMimeType(name, file.type)));
    form.append('kind', 'document');
    form.append('sourceType', 'document');
    form.append('title', getPickedTitle(name));
    form.append('soulId', place.soulId);
    // Compared with undefined, so a task id of 0 is still sent.
    if (place.taskId !== undefined) form.append('taskId', String(place.taskId));
    if (place.taskTarget) form.append('taskTarget', place.taskTarget);

    const { material } = await server.uploadLectureMaterial(form, {
      onUploadProgress: (uploadPercent) => state.setState({ uploadPercent }),
    });
    const id = normalizeId(material?.id);
    if (id) {
      // The new material goes to the front and any entry with the same id is dropped, so it can't
      // appear twice. It is selected before the reload, which keeps that selection if the server
      // lists it.
      state.setState(({ materials }) => ({
        materials: [material, ...materials.filter((each) => normalizeId(each.id) !== id)],
        selectedId: id,
      }));
    }
    // Reports its own failure and doesn't throw, so a failed reload isn't announced as a failed
    // upload.
    await loadMaterials(learning, { mode: 'refresh' });
  } catch (error) {
    alert(t('上传失败'), reasonOf(error));
    // If only the answer was lost, the file is there and need not be sent again.
    void loadMaterials(learning, { silent: true });
  } finally {
    state.setState({ uploading: false, uploadPercent: 0 });
  }
}

/** Opens what has been read, else has it read. */
export async function startMaterialProcessing(
  learning: Learning,
  given: LectureMaterial | undefined = selectedMaterial(learning.state.getState()),
) {
  const { place, server, state, alert } = learning;
  const id = normalizeId(given?.id);
  if (!given || !id) return alert(t('请先选择素材'));
  if (!place.soulId) return alert(t('角色暂时不可用'));
  // Selected before anything is asked, because the check after the answer compares against this
  // id.
  state.setState({ selectedId: id });
  if (isCompletedMaterial(given)) return state.setState({ detailId: id });
  // Already being read: it is selected, but no second start is sent.
  if (isProcessingMaterial(given)) return;

  state.setState({ startingId: id });
  try {
    const { material } = await server.startLectureMaterialProcessing(byMaterial(learning, id));
    // The answer may come without a usable material. Then the list stays as it is and the given
    // material decides whether to open.
    const isTold = normalizeId(material?.id) !== '';
    if (isTold) replaceMaterial(learning, material);
    // Whoever has gone on to something else meanwhile stays there.
    const { tab, selectedId } = state.getState();
    if (isCompletedMaterial(isTold ? material : given) && tab === 'lecture' && selectedId === id) {
      state.setState({ detailId: id });
    }
    // Brings in the new status, on which the polling depends; a failure here stays unheard.
    await loadMaterials(learning, { mode: 'refresh', silent: true });
  } catch (error) {
    alert(t('解析失败'), reasonOf(error));
  } finally {
    state.setState({ startingId: '' });
  }
}

const byMaterial = ({ place }: Learning, id: string) => ({
  userId: place.userId,
  materialId: id,
});

/**
 * Replaces in place: the order stays, and a material that isn't listed isn't added.
 */
const replaceMaterial = ({ state }: Learning, material: LectureMaterial) =>
  state.setState(({ materials }) => ({
    materials: materials.map((each) =>
      normalizeId(each.id) === normalizeId(material.id) ? material : each,
    ),
  }));

export async function renameMaterial(learning: Learning) {
  const { server, state, alert } = learning;
  const { renameId, renameTitle, renaming } = state.getState();
  const title = renameTitle.trim();
  // Nothing happens without a rename in progress or while one is being sent; only after that is a
  // blank title worth an alert.
  if (!renameId || renaming) return;
  if (!title) return alert(t('素材名称不能为空'));
  state.setState({ renaming: true });
  try {
    const { material } = await server.renameLectureMaterial({
      ...byMaterial(learning, renameId),
      title,
    });
    if (normalizeId(material?.id)) replaceMaterial(learning, material);
    // Reached only on success. After a failure the id and the typed title stay, so the learner can
    // try again.
    state.setState({ renameId: '', renameTitle: '' });
  } catch (error) {
    alert(t('重命名失败'), reasonOf(error));
  }
  state.setState({ renaming: false });
}

export async function deleteMaterial(learning: Learning, material: LectureMaterial) {
  const { server, state, alert } = learning;
  const id = normalizeId(material.id);
  if (!id) return;
  state.setState({ deletingId: id });
  try {
    await server.deleteLectureMaterial(byMaterial(learning, id));
    // Clears an id only if it names the deleted material: after deleting '3', a selected '3'
    // becomes empty while an open '5' stays open.
    const without = (other: string) => (other === id ? '' : other);
    state.setState(({ materials, selectedId, detailId, startingId }) => ({
      materials: materials.filter((each) => normalizeId(each.id) !== id),
      selectedId: without(selectedId),
      detailId: without(detailId),
      startingId: without(startingId),
    }));
  } catch (error) {
    alert(t('删除失败'), reasonOf(error));
  }
  state.setState({ deletingId: '' });
}

/** What can be done with a material besides learning from it. */
export function showMaterialActions(learning: Learning, material: LectureMaterial) {
  const { state, alert } = learning;
  const title = getMaterialTitle(material);
  // A second question before the deletion; nothing is removed until its own delete button is
  // pressed.
  const askToDelete = () =>
    alert(t('删除素材'), t('删除后将不再展示这份素材，是否继续？'), [
      { text: t('取消'), style: 'cancel' },
      {
        text: t('删除'),
        style: 'destructive',
        onPress: () => void deleteMaterial(learning, material),
      },
    ]);
  alert(title, undefined, [
    {
      text: t('重命名'),
      // Only fills in the id and the current title; the new name is sent later by renameMaterial.
      onPress: () => state.setState({ renameId: normalizeId(material.id), renameTitle: title }),
    },
    { text: t('删除'), style: 'destructive', onPress: askToDelete },
    { text: t('取消'), style: 'cancel' },
  ]);
}

const buildLectureFocusOpeningText = (title: string) =>
  t(
    '我看到你已经引入《{{var0}}》了。先不急着看答案，跟我说说：这份材料里你最想弄懂哪一块？也可以先用自己的话概括一下核心观点，我来帮你拆。',
    { var0: title.trim() || t('这份材料') },
  );

/** Goes back to the companion, with the material between them. */
export async function askCharacterAboutMaterial({
  place,
  server,
  state,
  alert,
  openInTalk,
}: Learning) {
  const { opening, ...rest } = state.getState();
  // A second tap while the server is being asked would otherwise open the talk twice.
  if (opening) return;
  const material = detailMaterial({ opening, ...rest });
  const materialId = normalizeId(material?.id);
  if (!materialId || !isCompletedMaterial(material)) return alert(t('请先完成素材解析'));
  const title = getMaterialTitle(material);
  const openingText = buildLectureFocusOpeningText(title);
  // A missing field becomes an empty text, so the request has a text in both places.
  const text = (name: string) => normalizeId(getMaterialValue(material, name) || '');
  state.setState({ opening: true });
  try {
    await server.openLectureMaterialFocusDialogue({
      userId: place.userId,
      soulId: place.soulId || undefined,
      materialId,
      openingText,
    });
    // Follows the server call, so the talk opens only if that succeeded and the request can say
    // that the dialogue has been opened.
    openInTalk(place.agent, {
      soulId: place.soulId,
      lectureLearning: {
        soulId: place.soulId,
        materialId,
        title,
        kind: normalizeMaterialKind(material),
        summary: text('summary'),
        keyPoints: getMaterialKeyPoints(material),
        text: text('transcription'),
        openingText,
        focusDialogueOpened: true,
      },
    });
  } catch (error) {
    alert(ownText('打开失败'), reasonOf(error));
  }
  state.setState({ opening: false });
}

/**
 * Milliseconds between two reloads. Following yields null, and so has nothing to ask for, when
 * another tab is open or no material is being read.
 */
const POLL_MS = 2500;

/** While something is read, the list is asked for again. Answers the function that ends it. */
export const followMaterials = (learning: Learning) =>
  askWhile(
    learning.state,
    ({ tab, materials }) =>
      tab === 'lecture' && materials.some(isProcessingMaterial) ? materials : null,
    () => void loadMaterials(learning, { mode: 'refresh', silent: true }),
    POLL_MS,
  );
