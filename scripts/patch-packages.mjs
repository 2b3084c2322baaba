// Mends installed packages where they offer no option. `npm ci` runs this at its end. Only Node's own modules here.
import {existsSync, readFileSync, renameSync, writeFileSync} from 'node:fs';
import path from 'node:path';

const packages = path.resolve(import.meta.dirname, '../node_modules');

const otpPackage = 'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify';
const webViewPackage = 'react-native-webview/android/src/main/java/com/reactnativecommunity/webview';
const browserList = 'react-native-web/dist/vendor/react-native/VirtualizedList/index.js';
const recyclingList = '@shopify/flash-list/dist/recyclerview/RecyclerView.js';
/** It has had a height, and has none now. */
const isCovered = 'internalViewRef.current?.clientHeight === 0 && containerViewSizeRef.current?.height';

const patches = [
  {
    // It would install a new version as soon as it has been fetched, and so end the app in the middle of a payment: also
    // behind a payment app, where Android counts it as unused. A start is the one moment at which nothing is lost.
    file: 'expo-in-app-updates/android/src/main/java/expo/modules/inappupdates/ExpoInAppUpdatesModule.kt',
    from: `            appUpdateManager.registerListener(listener)
`,
    to: `            appUpdateManager.appUpdateInfo.addOnSuccessListener { info ->
                if (info.installStatus() == InstallStatus.DOWNLOADED) appUpdateManager.completeUpdate()
            }
`,
  },
  {
    // At each start it would make a client that it never uses, of an API that Google's newer versions lack. With one of those,
    // which any other package may bring, the app would end there.
    file: `${otpPackage}/OtpVerifyModule.java`,
    from: `        reactContext.addActivityEventListener(this);
        apiClient = new GoogleApiClient.Builder(reactContext)
                .addApi(Auth.GOOGLE_SIGN_IN_API)
                .build();
    }
`,
    to: `        reactContext.addActivityEventListener(this);
    }
`,
  },
  {
    file: `${otpPackage}/OtpVerifyModule.java`,
    from: `import com.facebook.react.bridge.WritableArray;
import com.google.android.gms.auth.api.Auth;
import com.google.android.gms.auth.api.identity`,
    to: `import com.facebook.react.bridge.WritableArray;
import com.google.android.gms.auth.api.identity`,
  },
  {
    // The message holds the code that signs the shopper in.
    file: `${otpPackage}/OtpBroadcastReceiver.java`,
    from: `                    receiveMessage(message);
                    if (message != null) {
                        Log.d("SMS", "" + message);
                    }
                    break;
`,
    to: `                    receiveMessage(message);
                    break;
`,
  },
  {
    // Once the app has the camera, the microphone or the phone's place, each site and advertisement in a web view would get them
    // unasked.
    file: `${webViewPackage}/SiteQuestions.java`,
    added: 'SiteQuestions.java',
  },
  {
    file: `${webViewPackage}/RNCWebChromeClient.java`,
    from: `    public RNCWebChromeClient(RNCWebView webView) {
        this.mWebView = webView;
    }
`,
    to: `    private final SiteQuestions siteQuestions;

    public RNCWebChromeClient(RNCWebView webView) {
        this.mWebView = webView;
        this.siteQuestions = new SiteQuestions(webView);
    }
`,
  },
  {
    file: `${webViewPackage}/RNCWebChromeClient.java`,
    from: `    @Override
    public void onPermissionRequest(final PermissionRequest request) {
`,
    to: `    @Override
    public void onPermissionRequest(PermissionRequest request) {
        siteQuestions.askForMedia(request, () -> grantMedia(request));
    }

    @Override
    public void onPermissionRequestCanceled(PermissionRequest request) {
        siteQuestions.endMedia(request);
    }

    private void grantMedia(final PermissionRequest request) {
`,
  },
  {
    file: `${webViewPackage}/RNCWebChromeClient.java`,
    from: `    @Override
    public void onGeolocationPermissionsShowPrompt(String origin, GeolocationPermissions.Callback callback) {

`,
    to: `    @Override
    public void onGeolocationPermissionsShowPrompt(String origin, GeolocationPermissions.Callback callback) {
        siteQuestions.askForPlace(origin, callback, () -> grantPlace(origin, callback));
    }

    @Override
    public void onGeolocationPermissionsHidePrompt() {
        siteQuestions.endPlace();
    }

    private void grantPlace(String origin, GeolocationPermissions.Callback callback) {
`,
  },
  {
    // A list inside a page that scrolls would mistake its place on the screen for its place on the page, and believe itself twice
    // as far down: after some fifteen products it would be white. The scroll view is read once, since it can be gone afterwards.
    file: browserList,
    from: `      this._scrollRef.measureLayout(this.context.getOutermostParentListRef().getScrollRef(), (x, y, width, height) => {
        this._offsetFromParentVirtualizedList = this._selectOffset({
          x,
          y
        });
`,
    to: `      var page = this.context.getOutermostParentListRef().getScrollRef();
      this._scrollRef.measureLayout(page, (x, y, width, height) => {
        if (!width && !height) return;
        this._offsetFromParentVirtualizedList = this._selectOffset({
          x: x + page.scrollLeft,
          y: y + page.scrollTop
        });
`,
  },
  {
    // What a covered page holds reports a size of 0 × 0. The list would believe it, and whoever comes back from a product far down
    // would land some twenty products further on. A row may well be flat.
    file: browserList,
    from: `      var layout = e.nativeEvent.layout;
      var next = {
`,
    to: `      var layout = e.nativeEvent.layout;
      if (!layout.width && !layout.height) return;
      var next = {
`,
  },
  {
    // The same of the list that recycles its rows: on a covered page it would take all rows for flat, draw every one, and stand
    // near its beginning when its page is in front again.
    file: recyclingList,
    from: `        if (internalViewRef.current && firstChildViewRef.current) {
            // Measure`,
    to: `        if (internalViewRef.current && firstChildViewRef.current && !(${isCovered})) {
            // Measure`,
  },
  {
    file: recyclingList,
    from: `        if (pendingChildIds.size > 0) {
            return;`,
    to: `        if (pendingChildIds.size > 0 || (${isCovered})) {
            return;`,
  },
  {
    // A page that is covered while it still glides would report that it is at its top: its list would draw only the first
    // products, and whoever comes back would find it white.
    file: 'react-native-web/dist/exports/ScrollView/ScrollViewBase.js',
    from: `    if (onScroll) {
      onScroll(normalizeScrollEvent(e));
    }
  }
  function handleScrollEnd(e) {
    scrollState.current.isScrolling = false;
    if (onScroll) {
      onScroll(normalizeScrollEvent(e));
    }
  }
`,
    to: `    if (onScroll && e.target.offsetHeight) {
      onScroll(normalizeScrollEvent(e));
    }
  }
  function handleScrollEnd(e) {
    scrollState.current.isScrolling = false;
    handleScrollTick(e);
  }
`,
  },
  {
    // React goes on with its work when a message reaches it that it has sent to itself. Safari can lose one when the page is left:
    // entered again, the page would stand still, half drawn, until the next tap. One message too many does nothing.
    file: 'scheduler/cjs/scheduler.production.js',
    from: `  channel.port1.onmessage = performWorkUntilDeadline;
  schedulePerformWorkUntilDeadline = function () {
    port.postMessage(null);
  };
`,
    to: `  channel.port1.onmessage = performWorkUntilDeadline;
  addEventListener("pageshow", () => schedulePerformWorkUntilDeadline());
  schedulePerformWorkUntilDeadline = function () {
    port.postMessage(null);
  };
`,
  },
  {
    // A tap on an iPhone's status bar leads back to the top only where a single scroll view listens, and each sideways row would.
    file: 'react-native/Libraries/Components/ScrollView/ScrollView.js',
    from: `      alwaysBounceVertical,
      style:`,
    to: `      alwaysBounceVertical,
      scrollsToTop: this.props.scrollsToTop ?? !horizontal,
      style:`,
  },
];

/** A new file in the old one's place: the old one can be linked to from the packages of another checkout. */
function write(place, source) {
  writeFileSync(`${place}.new`, source);
  renameSync(`${place}.new`, place);
}

for (const {file, from, to, added} of patches) {
  const place = path.join(packages, file);
  if (added) {
    write(place, readFileSync(path.join(import.meta.dirname, 'patch-packages', added), 'utf8'));
    continue;
  }
  const source = existsSync(place) ? readFileSync(place, 'utf8') : '';
  const found = source.split(from).length - 1;
  if (found === 0 && source.includes(to)) continue;
  if (found !== 1) {
    const [start] = from.trim().split('\n');
    console.error(
      `${file} has changed: adapt the entry of scripts/patch-packages.mjs with "${start}", or remove it if the new version no longer has the fault that its comment describes. Where only the script was edited, run "npm ci".`,
    );
    process.exit(1);
  }
  write(
    place,
    source.replace(from, () => to),
  );
}
