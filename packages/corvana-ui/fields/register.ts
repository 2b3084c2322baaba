/*
 * Ties the block names a page may use to the components that draw them. Fields and button meet
 * only in the page state, so they are registered side by side without knowing each other.
 */
import {blockType, registerBlockTypes} from '#/corvana-core/plugins/blocks';
import {ActionButton} from '../buttons/action-button';
import {FormHiddenBlock} from './hidden-field';
import {FloatingLabelInput, FormInputBlock, UiKitInput} from './inputs';
import {PhoneInputBlock} from './phone-field';

/** What a page builds a form of: the fields, and the button that sends them. */
export function registerFormBlocks(): void {
  // The three button names lead to one component, so a page may use any of them.
  registerBlockTypes([
    blockType('corvana/button', () => ActionButton),
    blockType('corvana/action-button', () => ActionButton),
    blockType('corvana/ActionButton', () => ActionButton),
    blockType('corvana/phone-input', () => PhoneInputBlock),
    blockType('corvana/form-input', () => FormInputBlock),
    blockType('corvana/input', () => UiKitInput),
    blockType('corvana/form-input-hidden', () => FormHiddenBlock),
    blockType('corvana/floating-label-input', () => FloatingLabelInput),
  ]);
}
