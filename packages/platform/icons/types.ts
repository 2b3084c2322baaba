export interface IconProps {
  name?: string;
  size?: number;
  color?: string;
  /** Filled instead of outlined. */
  solid?: boolean;
  testID?: string;
}

export interface SvgTextProps {
  xml: string;
  width?: number;
  height?: number;
  onError?(): void;
}

export interface SvgUrlProps {
  url: string;
  width?: number;
  height?: number;
}

export interface SvgPathProps {
  d: string;
  /** Width and height of the drawing's own coordinates. */
  box: number;
  size: number;
  color: string;
}
