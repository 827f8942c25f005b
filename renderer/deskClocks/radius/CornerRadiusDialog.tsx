interface Props {
  readonly visible: boolean;
  readonly value: number;
  readonly maxRadius?: number;
  readonly onClose: () => void;
  /** Back to the menu that opened it. */
  readonly onBack: () => void;
  readonly onChange: (radius: number) => void;
}

export const CornerRadiusDialog = (_props: Props) => null;

export const RadialBackdrop = (_props: { readonly visible: boolean }) => null;
