export interface ZoomImage {
  url: string;
  /** The room that it is fitted into. */
  width: number;
  height: number;
}

export interface ZoomViewerProps {
  images: ZoomImage[];
  /** A change moves the viewer there. */
  index: number;
  /** The shopper has dragged to another picture. */
  onIndex(index: number): void;
  onZoom?(zoomed: boolean): void;
  /** After a swipe downwards. */
  onClose(): void;
  background?: string;
}
