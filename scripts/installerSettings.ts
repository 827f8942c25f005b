import { join } from 'node:path';
import { APPLICATION_ID } from '../shared/applicationId';

export interface InstallerSource {
  /** What a release build has left: `app` and `assets`. */
  readonly build: string;
  readonly output: string;
  readonly runtimeVersion: string;
  readonly scheme: string;
  /** Folder on a server where the installers and their descriptions will lie. */
  readonly updateFeed: string;
  readonly releaseNotes: string;
  readonly website: string;
}

/** Programs that run on Windows only. */
const WINDOWS_PROGRAMS = 'native/windows';

/** What electron-builder makes the installers by. */
export const installerSettings = (source: InstallerSource) => ({
  appId: APPLICATION_ID,
  productName: 'Brisquel',
  // biome-ignore lint/suspicious/noTemplateCurlyInString: the builder fills it in
  artifactName: '${productName}-${version}-${os}-${arch}.${ext}',
  directories: { app: join(source.build, 'app'), buildResources: join(source.build, 'assets'), output: source.output },
  extraResources: [{ from: join(source.build, 'assets'), to: 'assets', filter: ['**/*', `!${WINDOWS_PROGRAMS}/**`] }],
  electronVersion: source.runtimeVersion,
  // The bundles hold every package already.
  npmRebuild: false,
  extraMetadata: { homepage: source.website },
  // With the older one, an AppImage asks for a library that systems don't bring any more, and gives up its sandbox.
  toolsets: { appimage: '1.0.3' },
  protocols: [{ name: 'Brisquel', schemes: [source.scheme] }],
  /** Whoever can start the program must not be able to make it run other code. */
  electronFuses: {
    runAsNode: false,
    enableNodeOptionsEnvironmentVariable: false,
    enableNodeCliInspectArguments: false,
    enableEmbeddedAsarIntegrityValidation: true,
    onlyLoadAppFromAsar: true,
    enableCookieEncryption: true,
    // The pages are files, and ask the content server from there.
    grantFileProtocolExtraPrivileges: true,
    // Fuses change the program: without a certificate, a Mac would refuse it.
    resetAdHocDarwinSignature: true,
  },
  mac: {
    icon: join(source.build, 'assets', 'icon.png'),
    category: 'public.app-category.utilities',
    hardenedRuntime: true,
    // People get the disk image, updates the archive.
    target: ['dmg', 'zip'].map((target) => ({ target, arch: ['arm64', 'x64'] })),
  },
  win: {
    icon: join(source.build, 'assets', 'icon.ico'),
    target: [{ target: 'nsis', arch: ['x64'] }],
    extraResources: [{ from: join(source.build, 'assets', WINDOWS_PROGRAMS), to: `assets/${WINDOWS_PROGRAMS}` }],
  },
  linux: {
    icon: join(source.build, 'assets', 'icon.png'),
    category: 'Utility',
    maintainer: 'Brisquel',
    // The AppImage runs anywhere. The package also registers links, and a profile without which Ubuntu refuses the sandbox.
    target: ['AppImage', 'deb'].map((target) => ({ target, arch: ['x64'] })),
  },
  releaseInfo: { releaseNotes: source.releaseNotes },
  // Puts app-update.yml into the program, and the newest version's description beside the installers.
  publish: [{ provider: 'generic', url: source.updateFeed }],
});
