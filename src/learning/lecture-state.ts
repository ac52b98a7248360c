/*
 * Holds the lecture part of the learning state and finds the material an id stands for. Ids are
 * kept beside the list, so they still lead to the right material after a reload has replaced the
 * objects. An empty id means none.
 */
import type { LectureMaterial } from '@/core/api/materials';
import { normalizeId } from './records';

export interface LectureState {
  materials: LectureMaterial[];
  loading: boolean;
  refreshing: boolean;
  selectedId: string;
  uploading: boolean;
  uploadPercent: number;
  /** The one whose reading begins. */
  startingId: string;
  /** The one that is open. */
  detailId: string;
  /** The one that gets a new name. */
  renameId: string;
  renameTitle: string;
  renaming: boolean;
  deletingId: string;
  opening: boolean;
}

export const noLecture: LectureState = {
  materials: [],
  loading: false,
  refreshing: false,
  selectedId: '',
  uploading: false,
  uploadPercent: 0,
  startingId: '',
  detailId: '',
  renameId: '',
  renameTitle: '',
  renaming: false,
  deletingId: '',
  opening: false,
};

export const TITLE_LENGTH = 255;

const materialWith = (materials: LectureMaterial[], id: string) =>
  id ? materials.find((material) => normalizeId(material.id) === id) : undefined;

/**
 * An id that is empty or no longer listed falls back to the first material; the open material has
 * no such fallback.
 */
export const selectedMaterial = ({ materials, selectedId }: LectureState) =>
  materialWith(materials, selectedId) ?? materials[0];

export const detailMaterial = ({ materials, detailId }: LectureState) =>
  materialWith(materials, detailId);
