/**
 * Canvas fill colours by name, shared by sprites, faces, signs and text.
 */
export const Palette = {
  INK: '#3d2c24',
  DIRT: '#b98c69',
  DUG: '#e9d8bb',
  HELM: '#ffc93c',
  GEM: '#3fc1c9',
  GEM_DARK: '#2a8e96',
  HALO: '#fff8ec',
  WHITE: '#ffffff',
} as const;
