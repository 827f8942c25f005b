/*
 * Shows a guest one world in a small desktop window, with a sign-in offer that appears as its clip
 * fades. The session hook supplies the trial, and each session gets a fresh TrialWorld. There the
 * position of the clip drives a single fade value, which styles both picture and offer. The
 * buttons only send messages over the desktop bridge, while closing runs through a handshake that
 * waits for the box's own transition.
 */
import { X } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TrialSession } from '../../shared/channels';
import { Button } from '../app/kit';
import { cn } from '../app/kit/cn';
import { useReducedMotion } from '../app/motion/reducedMotion';
import { WorldMedia } from '../catalogue/WorldMedia';
import { useCloseHandshake } from './toolbar/useCloseHandshake';
import { useClipFade } from './trial/useClipFade';
import { useTrialSession } from './trial/useTrialSession';
import './DeskTrialPage.css';

const SIZE = 400;
/** A picture that doesn't come must not leave an invisible window on the desktop. */
const LONGEST_WAIT_MS = 1500;

function TrialWorld({ world }: Pick<TrialSession, 'world'>) {
  const { t } = useTranslation();
  const [isReady, setIsReady] = useState(false);
  // True when no closing transition can be counted on: with reduced motion, or before the box has
  // been shown.
  const { closing, completeClose } = useCloseHandshake(useReducedMotion() || !isReady);
  const clip = useRef<HTMLVideoElement>(null);
  // With faded at 0.25 the picture has a blur of 2.25px and an opacity of 0.97, and the offer
  // stands at 0.5. From 0.5 on the offer is fully opaque; at 0 its button is disabled and hidden
  // from screen readers.
  const { faded, onTimeUpdate, onEnded } = useClipFade(clip);
  const ipc = globalThis.desktopBridge?.ipc;

  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the whole box is the window's handle
    <div
      className={cn('bq-trial', closing ? 'is-closing' : isReady && 'is-ready')}
      title={t('试玩中 · {{title}}', { title: world.title })}
      onContextMenu={(event) => event.preventDefault()}
      onTransitionEnd={({ target, currentTarget }) => {
        // Transitions of elements inside bubble up to here, and one of them must not end the
        // closing early.
        if (target === currentTarget) completeClose();
      }}
    >
      <WorldMedia
        ref={clip}
        world={world}
        size={SIZE}
        loop={false}
        style={{
          filter: faded > 0 ? `blur(${9 * faded}px) saturate(${1 - 0.25 * faded})` : 'none',
          opacity: 1 - 0.12 * faded,
        }}
        onTimeUpdate={onTimeUpdate}
        onEnded={onEnded}
        onReady={() => setIsReady(true)}
      />
      <div className="bq-trial-offer" style={{ opacity: Math.min(1, 2 * faded) }} aria-hidden={faded === 0}>
        <Button size="md" disabled={faded === 0} onClick={() => ipc?.sendMessage('trial-request', 'signin')}>
          {t('登录体验更多')}
        </Button>
      </div>
      <button
        type="button"
        className="bq-trial-close bq-tone bq-tone--ink bq-no-drag"
        aria-label={t('关掉试玩')}
        title={t('关掉试玩')}
        onClick={() => ipc?.sendMessage('trial-close')}
      >
        <X size={16} />
      </button>
    </div>
  );
}

/** A guest's short look at a world on the desktop. */
export function DeskTrialPage() {
  const trial = useTrialSession();
  // Renders nothing until there is a trial. The key drops the ready state, the timer and the fade
  // of the session before.
  return trial && <TrialWorld key={trial.session} world={trial.world} />;
}
