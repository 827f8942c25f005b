import type { WallpaperTexts } from '../en/wallpaper';

const wallpaperStringsDe: WallpaperTexts = {
  已设为桌面壁纸: 'Als Hintergrundbild eingerichtet',
  '已设为动态锁屏，桌面保持不变': 'Bewegter Sperrbildschirm eingerichtet. Dein Desktop bleibt, wie er ist.',
  预览壁纸: 'Vorschau des Hintergrundbilds',
  '预览壁纸，正在使用': 'Vorschau des Hintergrundbilds, aktiv',
  '选择动态背景，应用到系统桌面': 'Wähl einen bewegten Hintergrund für deinen Desktop',
  停止桌面壁纸: 'Hintergrundbild entfernen',
  '已将“{{name}}”设为桌面壁纸': '„{{name}}“ ist jetzt dein Hintergrundbild',
  '已将“{{name}}”设为动态锁屏，桌面保持不变':
    '„{{name}}“ ist jetzt dein bewegter Sperrbildschirm. Dein Desktop bleibt, wie er ist.',
  桌面壁纸设置失败: 'Das Hintergrundbild ließ sich nicht einrichten',
  已停止桌面壁纸: 'Hintergrundbild entfernt',
  停止桌面壁纸失败: 'Das Hintergrundbild ließ sich nicht entfernen',
  '当前系统暂不支持动态桌面壁纸。': 'Bewegte Hintergrundbilder gibt es auf diesem System noch nicht.',
  '预览壁纸 {{name}}，正在使用': 'Vorschau des Hintergrundbilds {{name}}, aktiv',
  '预览壁纸 {{name}}': 'Vorschau des Hintergrundbilds {{name}}',
  视频壁纸: 'Hintergrundvideo',
  动态壁纸: 'Bewegtes Hintergrundbild',
  使用中: 'Aktiv',
  正在检测系统支持: 'System wird geprüft',
  当前不可用: 'Zurzeit nicht verfügbar',
  未检测到目标显示器: 'Kein Bildschirm gefunden',
  '正在应用…': 'Wird angewendet …',
  更新应用范围: 'Auf diese Bildschirme anwenden',
  应用壁纸: 'Hintergrundbild anwenden',
  '正在加载壁纸…': 'Hintergrundbild wird geladen …',
  关闭壁纸预览: 'Vorschau des Hintergrundbilds schließen',
  '应用 {{name}} 到桌面': '{{name}} auf den Desktop anwenden',
  '壁纸列表加载失败，请稍后重试': 'Die Hintergrundbilder ließen sich nicht laden. Versuch es später noch mal.',
  壁纸预览加载失败: 'Die Vorschau ließ sich nicht laden',
  动态锁屏仅支持视频: 'Ein bewegter Sperrbildschirm braucht ein Video',
  正在检测动态锁屏支持: 'Sperrbildschirm wird geprüft',
  桌面: 'Desktop',
  应用到桌面: 'Auf den Desktop anwenden',
  动态锁屏: 'Bewegter Sperrbildschirm',
  应用到动态锁屏: 'Auf den bewegten Sperrbildschirm anwenden',
  应用场景: 'Anzeigen auf',
  '动态锁屏仅应用到所选显示器，保留现有桌面画面；所选屏幕在系统设置中的壁纸来源会显示 Brisquel。':
    'Der bewegte Sperrbildschirm gilt nur für die gewählten Bildschirme. Dein Desktop bleibt, wie er ist. In den Systemeinstellungen steht dort Brisquel als Quelle des Hintergrundbilds.',
  应用显示器: 'Bildschirme',
  全部显示器: 'Alle Bildschirme',
  '应用到 {{display}}': 'Auf {{display}} anwenden',
  内建显示器: 'Eingebauter Bildschirm',
  '显示器 {{number}}': 'Bildschirm {{number}}',
  'Windows 暂不支持动态锁屏': 'Bewegte Sperrbildschirme gibt es unter Windows noch nicht',
  '动态锁屏目前仅适配 macOS 26': 'Bewegte Sperrbildschirme brauchen zurzeit macOS 26',
  '动态锁屏组件未安装，请构建组件或更新应用':
    'Die Komponente für bewegte Sperrbildschirme fehlt. Erstelle sie oder aktualisiere die App.',
  当前系统不支持动态锁屏: 'Bewegte Sperrbildschirme gibt es auf diesem System nicht',
  'Windows 桌面壁纸组件未安装，请安装完整版本。':
    'Die Windows-Komponente für Hintergrundbilder fehlt. Installiere die vollständige App.',
  系统动态锁屏设置失败: 'Der bewegte Sperrbildschirm ließ sich nicht einrichten',
  '系统动态锁屏操作超时，请重试': 'Der bewegte Sperrbildschirm hat zu lange gebraucht. Versuch es noch mal.',
  动态锁屏组件未能正常响应: 'Die Komponente für bewegte Sperrbildschirme hat nicht geantwortet',
  '动态锁屏恢复组件缺失，请先重新构建组件或安装完整应用':
    'Die Komponente zum Wiederherstellen des Sperrbildschirms fehlt. Erstelle sie neu oder installiere die vollständige App.',
  动态背景列表为空: 'Keine bewegten Hintergründe vorhanden',
  动态背景视频不可用: 'Das Video des bewegten Hintergrunds ist nicht verfügbar',
  动态背景脚本不可用: 'Das Skript des bewegten Hintergrunds ist nicht verfügbar',
  '壁纸播放器已退出，请重新应用壁纸。': 'Das Hintergrundbild wird nicht mehr abgespielt. Wende es noch mal an.',
  '壁纸窗口已关闭。': 'Das Fenster des Hintergrundbilds wurde geschlossen.',
  '桌面壁纸频繁异常，已停止自动恢复，请重新应用壁纸。':
    'Das Hintergrundbild ist immer wieder ausgefallen und startet nicht mehr von selbst. Wende es noch mal an.',
  '桌面壁纸窗口已关闭，正在尝试恢复。': 'Das Fenster des Hintergrundbilds wurde geschlossen. Es wird wieder geöffnet.',
  '壁纸操作已取消。': 'Die Änderung am Hintergrundbild wurde abgebrochen.',
  内置动态背景无效: 'Der eingebaute bewegte Hintergrund ist ungültig',
  '壁纸参数无效，请刷新后重试':
    'Die Einstellungen des Hintergrundbilds sind ungültig. Lade neu und versuch es noch mal.',
  '壁纸参数无效：{{field}} 超出限制':
    'Die Einstellungen des Hintergrundbilds sind ungültig: {{field}} liegt über der Grenze',
  动态背景文件过大: 'Die Datei des bewegten Hintergrunds ist zu groß',
  动态背景文件校验失败: 'Die Datei des bewegten Hintergrunds ist beschädigt',
  '动态背景 ID 无效': 'Die ID des bewegten Hintergrunds ist ungültig',
  动态背景版本无效: 'Die Version des bewegten Hintergrunds ist ungültig',
  动态背景校验值无效: 'Die Prüfsumme des bewegten Hintergrunds ist ungültig',
  动态背景资源类型无效: 'Der Dateityp des bewegten Hintergrunds ist ungültig',
  动态背景下载地址无效: 'Der Download-Link des bewegten Hintergrunds ist ungültig',
  '正式环境仅允许 HTTPS 动态背景': 'Im Echtbetrieb sind bewegte Hintergründe nur über HTTPS erlaubt',
  '显示器坐标无效，无法设置桌面壁纸。':
    'Die Koordinaten des Bildschirms sind ungültig. Das Hintergrundbild ließ sich nicht einrichten.',
  'Windows 窗口句柄无效。': 'Das Handle des Windows-Fensters ist ungültig.',
  'Windows 桌面壁纸组件启动超时。': 'Die Windows-Komponente für Hintergrundbilder ist nicht rechtzeitig gestartet.',
  'Windows 桌面壁纸组件已停止。': 'Die Windows-Komponente für Hintergrundbilder wurde gestoppt.',
  'Windows 壁纸组件响应异常。': 'Die Windows-Komponente für Hintergrundbilder hat ungültig geantwortet.',
  '当前桌面缩放模式与壁纸窗口不兼容，请调整显示设置后重试。':
    'Die Skalierung des Desktops passt nicht zum Hintergrundbild. Ändere die Anzeigeeinstellungen und versuch es noch mal.',
  'Windows 桌面连接中断，请稍后重新应用壁纸。':
    'Die Verbindung zum Windows-Desktop ist abgerissen. Wende das Hintergrundbild später noch mal an.',
  'Windows 桌面壁纸通信中断。': 'Die Verbindung zur Windows-Komponente für Hintergrundbilder ist abgerissen.',
  '无法启动 Windows 桌面壁纸组件，请重新安装完整版本。':
    'Die Windows-Komponente für Hintergrundbilder ließ sich nicht starten. Installiere die vollständige App neu.',
  'Windows 桌面壁纸组件已退出。': 'Die Windows-Komponente für Hintergrundbilder wurde beendet.',
  '壁纸窗口在加载完成前已关闭。': 'Das Fenster des Hintergrundbilds wurde geschlossen, bevor es fertig geladen war.',
  请选择有效的目标显示器: 'Wähl einen gültigen Bildschirm',
  '系统仍使用共享壁纸配置，请先在系统设置中为目标显示器单独设置一次壁纸，再重试动态锁屏':
    'Alle Bildschirme teilen sich ein Hintergrundbild. Gib dem gewählten in den Systemeinstellungen erst ein eigenes, dann versuch es noch mal.',
  动态锁屏请求无效: 'Die Anfrage für den bewegten Sperrbildschirm ist ungültig',
  未知壁纸操作: 'Unbekannte Aktion für das Hintergrundbild',
  '无法保留{{display}}的原桌面，请先为它选择一张本地桌面图片':
    'Der Desktop auf {{display}} ließ sich nicht sichern. Wähl dafür erst ein Bild von deinem Computer.',
  无法保存原桌面图片: 'Das ursprüngliche Desktopbild ließ sich nicht speichern',
  视频标识无效: 'Die Kennung des Videos ist ungültig',
  '该视频无法由 macOS 原生播放器播放': 'macOS kann dieses Video nicht selbst abspielen',
  视频时长无效: 'Die Länge des Videos ist ungültig',
  无法保存锁屏视频副本: 'Die Kopie des Videos für den Sperrbildschirm ließ sich nicht speichern',
  '锁屏视频索引损坏，已保留现有视频':
    'Das Verzeichnis der Videos für den Sperrbildschirm ist beschädigt. Die Videos selbst sind noch da.',
  系统壁纸组件操作失败: 'Die Systemkomponente für Hintergrundbilder hat einen Fehler gemeldet',
  '无法注册 Brisquel 壁纸组件': 'Die Brisquel-Komponente für Hintergrundbilder ließ sich nicht registrieren',
  '动态锁屏扩展尚未获系统识别，请检查应用签名或重新安装':
    'Das System hat die Erweiterung für den Sperrbildschirm noch nicht erkannt. Prüf die Signatur der App oder installiere Brisquel neu.',
  系统壁纸服务未能重新启动: 'Der Systemdienst für Hintergrundbilder ließ sich nicht neu starten',
  无法获取动态锁屏配置锁: 'Die Einstellungen des Sperrbildschirms sind gerade belegt',
  '另一个壁纸操作正在进行，请稍后重试':
    'Am Hintergrundbild wird gerade schon etwas geändert. Versuch es später noch mal.',
  无法读取目标显示器: 'Die gewählten Bildschirme ließen sich nicht abfragen',
  '目标显示器已断开，请重新选择应用范围':
    'Der gewählte Bildschirm ist nicht mehr verbunden. Wähl die Bildschirme neu aus.',
  目标显示器已断开: 'Der gewählte Bildschirm ist nicht mehr verbunden',
  系统壁纸配置格式不支持: 'Das Format der Systemeinstellungen für Hintergrundbilder wird nicht unterstützt',
  '动态锁屏恢复记录损坏，已保留系统配置':
    'Die Sicherung des Sperrbildschirms ist beschädigt. Die Systemeinstellungen sind unverändert.',
  '动态锁屏视频副本不存在，请重新应用':
    'Die Kopie des Videos für den Sperrbildschirm fehlt. Wende das Video noch mal an.',
  '当前 macOS 壁纸配置不兼容，未做修改':
    'Die Einstellungen von macOS für Hintergrundbilder passen nicht dazu. Es wurde nichts geändert.',
  '系统壁纸设置正在变化，请稍后重试':
    'Die Systemeinstellungen für Hintergrundbilder ändern sich gerade. Versuch es später noch mal.',
  系统未保留动态锁屏设置: 'Das System hat die Einstellungen für den bewegten Sperrbildschirm nicht behalten',
};

export default wallpaperStringsDe;
