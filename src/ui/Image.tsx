/*
 * Draws a plain picture, or nothing when `visible` is off, and lets one `size` stand for both
 * dimensions.
 */
import type { SyntheticEvent } from 'react';
import { UIComponent } from './UIComponent';

interface ImageProps {
  src?: string;
  alt?: string;
  width?: number | string;
  height?: number | string;
  /** Sets both width and height. */
  size?: number | string;
  onLoad?: (event: SyntheticEvent<HTMLImageElement>) => void;
  onError?: (event: SyntheticEvent<HTMLImageElement>) => void;
}

export class Image extends UIComponent<ImageProps> {
  override htmlPropsList = [...UIComponent.HTML_PROPS, 'alt', 'src', 'width', 'height', 'onLoad', 'onError'];

  override render() {
    const { alt = '', size, visible } = this.props;
    if (!visible) return null;
    // Spread last, so `size` wins over `width` and `height`; without it, or with 0, those two stay
    // in force.
    const sizes = size ? { width: size, height: size } : {};
    return <img alt={alt} {...this._getValidProps()} {...sizes} />;
  }
}
