/*
 * Places sonner's toaster at the top centre of the window, with the app's own icons, classes and
 * duration and a translated label.
 */
import { CircleAlert, CircleCheck, TriangleAlert } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Toaster } from 'sonner';
import { LoadingOrbit } from '../app/kit/LoadingOrbit';
import { NOTIFICATION_DURATION_MS } from '../app/toast/ToastAutoDismiss';
import './ToastArea.css';

const ICONS = {
  loading: <LoadingOrbit size="sm" decorative />,
  success: <CircleCheck />,
  warning: <TriangleAlert />,
  error: <CircleAlert />,
};

/**
 * With unstyled, sonner leaves out its default look, so these classes and the stylesheet have to
 * supply it.
 */
const PARTS = {
  unstyled: true,
  classNames: {
    toast: 'bq-toast bq-tone bq-tone--ink',
    icon: 'bq-toast-icon',
    content: 'bq-toast-content',
    title: 'bq-toast-title',
    description: 'bq-toast-description',
    actionButton: 'bq-toast-button',
    cancelButton: 'bq-toast-button bq-toast-button--quiet',
  },
};

/**
 * The distance from the top is 24px on narrow screens too, where sonner reads mobileOffset instead
 * of offset.
 */
export function ToastArea() {
  const { t } = useTranslation();
  return (
    <Toaster
      containerAriaLabel={t('通知')}
      position="top-center"
      offset="24px"
      mobileOffset={{ top: '24px' }}
      duration={NOTIFICATION_DURATION_MS}
      icons={ICONS}
      toastOptions={PARTS}
    />
  );
}
