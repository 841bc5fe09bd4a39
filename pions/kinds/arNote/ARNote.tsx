import { type StyleProp, View, type ViewStyle } from 'react-native';

/** What the device makes of the room, in the words in which the view reports it. */
export const Tracking = {
  NORMAL: 'Normal',
  NOT_AVAILABLE: 'Not Available',
  INITIALIZING: 'Initializing',
  EXCESSIVE_MOTION: 'Excessive Motion',
  INSUFFICIENT_FEATURES: 'Insufficient Features',
  RELOCALIZING: 'Relocalizing',
} as const;
export const Mapping = {
  NOT_AVAILABLE: 'Not Available',
  LIMITED: 'Limited',
  EXTENDING: 'Extending',
  MAPPED: 'Mapped',
} as const;
export const Light = { NORMAL: 'Normal', DARK: 'Dark' } as const;

type ValueOf<Table> = Table[keyof Table];

/** Empty until the view has told. */
export type ARStatus = {
  mapping: ValueOf<typeof Mapping> | '';
  tracking: ValueOf<typeof Tracking> | '';
  light: ValueOf<typeof Light> | '';
};

export type PlacedNote = {
  noteAnchorId: string;
  pointerAnchorId: string;
  title?: string;
  content?: string;
  pointerAnchorColor?: string;
  order?: string;
};

export type ARNoteHandle = {
  addNote(pointerAnchorId: string, title: string, content: string, pointerAnchorColor: string): void;
  updateNote(noteAnchorId: string, title: string, content: string, pointerAnchorColor: string): void;
  removeNote(pointerAnchorId: string): void;
  loadWorldMap(url: string, notes: Record<string, PlacedNote>): Promise<void>;
  saveMap(name: string): Promise<{ fileUrl: string; anchors: Record<string, PlacedNote> }>;
  destroy(): void;
};

export type ARNoteProps = {
  style?: StyleProp<ViewStyle>;
  handleRef?: (handle: ARNoteHandle) => void;
  onAddPointer?: (pointer: { pointerAnchorId: string; snapshotUrl: string } | null) => void;
  onNoteTap?: (note: PlacedNote) => void;
  onMappingChange?: (status: ARStatus) => void;
};

/** The room through the camera, with its notes. No build can show it so far: it stays empty and hands out nothing. */
export const ARNote = (_: ARNoteProps) => <View />;
