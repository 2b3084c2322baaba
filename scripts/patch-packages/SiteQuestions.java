package com.reactnativecommunity.webview;

import android.app.Activity;
import android.app.AlertDialog;
import android.net.Uri;
import android.view.View;
import android.webkit.GeolocationPermissions;
import android.webkit.PermissionRequest;
import android.webkit.ValueCallback;

import java.util.ArrayList;
import java.util.Arrays;
import java.util.HashMap;
import java.util.List;
import java.util.Map;

/**
 * Asks the shopper before a site gets the camera, the microphone or the phone's place. That the app has them says nothing about
 * the site, which can be an advertisement. An answer holds for its site as long as the web view lives: a video call asks again
 * whenever the camera is switched.
 */
final class SiteQuestions implements View.OnAttachStateChangeListener {
    /** One question on the screen, and what the page has asked for with it. Whatever closes it, each request is answered once. */
    private static final class Question {
        final Map<Object, ValueCallback<Boolean>> requests = new HashMap<>();
        AlertDialog dialog;
    }

    /** Android tells of one request for the place at a time, and not which one is over. */
    private static final Object PLACE = new Object();

    private final RNCWebView webView;
    private final Map<String, Boolean> answers = new HashMap<>();
    private final Map<String, Question> open = new HashMap<>();

    SiteQuestions(RNCWebView webView) {
        this.webView = webView;
        webView.addOnAttachStateChangeListener(this);
    }

    void askForMedia(PermissionRequest request, Runnable allow) {
        List<String> wanted = Arrays.asList(request.getResources());
        if (!wanted.contains(PermissionRequest.RESOURCE_VIDEO_CAPTURE) && !wanted.contains(PermissionRequest.RESOURCE_AUDIO_CAPTURE)) {
            allow.run();
            return;
        }
        ask(request.getOrigin(), "use your camera or microphone", request, isAllowed -> {
            if (isAllowed) allow.run();
            else request.deny();
        });
    }

    void askForPlace(String origin, GeolocationPermissions.Callback callback, Runnable allow) {
        ask(Uri.parse(origin), "know where you are", PLACE, isAllowed -> {
            if (isAllowed) allow.run();
            else callback.invoke(origin, false, false);
        });
    }

    /** The page has gone, or asks no longer. */
    void endMedia(PermissionRequest request) {
        withdraw(request);
    }

    void endPlace() {
        ValueCallback<Boolean> request = withdraw(PLACE);
        // Android would refuse it later by itself, and could take that for the answer to the site's next request.
        if (request != null) request.onReceiveValue(false);
    }

    private void ask(Uri origin, String wish, Object request, ValueCallback<Boolean> answer) {
        String site = origin.getAuthority();
        String text = "May " + site + " " + wish + "?";
        Question asked = open.get(text);
        if (asked != null) {
            asked.requests.put(request, answer);
            return;
        }
        Activity activity = webView.getThemedReactContext().getCurrentActivity();
        boolean canAsk = site != null && webView.isAttachedToWindow() && activity != null && !activity.isFinishing();
        if (answers.containsKey(text) || !canAsk) {
            answer.onReceiveValue(answers.getOrDefault(text, false));
            return;
        }
        Question question = new Question();
        question.requests.put(request, answer);
        open.put(text, question);
        question.dialog = new AlertDialog.Builder(activity)
                .setMessage(text)
                .setPositiveButton("Allow", (dialog, button) -> answers.put(text, true))
                .setNegativeButton("Don't allow", (dialog, button) -> answers.put(text, false))
                .setOnDismissListener(dialog -> {
                    open.remove(text, question);
                    boolean isAllowed = answers.getOrDefault(text, false);
                    for (ValueCallback<Boolean> waiting : question.requests.values()) waiting.onReceiveValue(isAllowed);
                })
                .show();
        // A stray tap is no answer.
        question.dialog.setCanceledOnTouchOutside(false);
    }

    private ValueCallback<Boolean> withdraw(Object request) {
        for (Question question : new ArrayList<>(open.values())) {
            ValueCallback<Boolean> answer = question.requests.remove(request);
            if (answer == null) continue;
            if (question.requests.isEmpty()) close(question);
            return answer;
        }
        return null;
    }

    private void close(Question question) {
        open.values().remove(question);
        question.dialog.dismiss();
    }

    @Override
    public void onViewAttachedToWindow(View view) { }

    /** Another page covers the web view, or its activity ends. */
    @Override
    public void onViewDetachedFromWindow(View view) {
        for (Question question : new ArrayList<>(open.values())) close(question);
    }
}
