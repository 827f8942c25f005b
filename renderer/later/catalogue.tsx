import { LaterDialog } from './LaterDialog';

interface SearchDialogProps {
  readonly onClose: () => void;
  /** Another one shows the dialog afresh. */
  readonly reopenToken: unknown;
}

export const SearchDialog = ({ onClose }: SearchDialogProps) => <LaterDialog title="搜一搜小世界" onClose={onClose} />;
