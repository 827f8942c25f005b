import './Toggle.css';

interface Props {
  readonly id?: string;
  readonly checked: boolean;
  readonly label: string;
  readonly disabled?: boolean;
  readonly onChange: (checked: boolean) => void;
}

export function Toggle({ id, checked, label, disabled, onChange }: Props) {
  return (
    <button
      type="button"
      role="switch"
      id={id}
      className="bq-toggle bq-no-drag"
      aria-checked={checked}
      aria-label={label}
      disabled={disabled}
      onClick={() => onChange(!checked)}
    />
  );
}
