// Mends installed packages where they offer no option. `npm ci` runs this at its end. Only Node's own modules here.
import {readFileSync, renameSync, writeFileSync} from 'node:fs';
import path from 'node:path';

const packages = path.resolve(import.meta.dirname, '../node_modules');

const otpPackage = 'react-native-otp-verify/android/src/main/java/com/faizal/OtpVerify';
const webViewPackage = 'react-native-webview/android/src/main/java/com/reactnativecommunity/webview';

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
  const source = readFileSync(place, 'utf8');
  const found = source.split(from).length - 1;
  if (found === 0 && source.includes(to)) continue;
  if (found !== 1) {
    console.error(
      `${file} has changed: scripts/patch-packages.mjs must follow its new version. Where only the script was edited, run "npm ci".`,
    );
    process.exit(1);
  }
  write(
    place,
    source.replace(from, () => to),
  );
}
