/**
 * Changes the Android project in three steps so that other apps can share into this one: an
 * activity in the manifest, a see-through theme, and the activity's Kotlin source. The pieces are
 * tied together by name, the class ShareActivity and the theme in THEME, so a rename has to reach
 * each place. The manifest and theme steps drop an earlier entry of the same name first, so a
 * repeated run adds no duplicate.
 */
const { writeFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withDangerousMod,
} = require('expo/config-plugins');

/**
 * Adds the activity in which other apps share with this one. It lies see-through over the other app and asks for the
 * root "vorlaShare". Several things at once are taken only if they are pictures: they become one album.
 */
const IMAGES = ['image/jpeg', 'image/png', 'image/bmp', 'image/x-ms-bmp', 'image/tiff'];
/**
 * Each key becomes the end of an intent action and its values the accepted MIME types. One PDF
 * matches android.intent.action.SEND, but two PDFs sent together match neither filter.
 */
const FILTERS = {
  SEND: ['text/plain', 'application/pdf', ...IMAGES],
  SEND_MULTIPLE: IMAGES,
};
const THEME = 'Theme.App.Share';

/**
 * In the parsed XML, attributes stand under $ and an element's text under _.
 */
const named = (name) => ({ $: { 'android:name': name } });

const activity = {
  $: {
    'android:name': '.ShareActivity',
    'android:configChanges':
      'keyboard|keyboardHidden|orientation|screenSize|screenLayout|uiMode|smallestScreenSize|assetsPaths',
    'android:windowSoftInputMode': 'adjustResize',
    'android:theme': `@style/${THEME}`,
    'android:exported': 'true',
    // Wherever Android puts it, never on top of the app's own window.
    'android:taskAffinity': '',
    'android:excludeFromRecents': 'true',
  },
  'intent-filter': Object.entries(FILTERS).map(([action, types]) => ({
    action: [named(`android.intent.action.${action}`)],
    category: [named('android.intent.category.DEFAULT')],
    data: types.map((type) => ({ $: { 'android:mimeType': type } })),
  })),
};

const sourceOf = (packageName) => `package ${packageName}

import android.content.Intent
import android.os.Bundle
import com.facebook.react.ReactActivity
import com.facebook.react.ReactActivityDelegate
import com.facebook.react.common.LifecycleState
import com.facebook.react.defaults.DefaultNewArchitectureEntryPoint.fabricEnabled
import com.facebook.react.defaults.DefaultReactActivityDelegate
import expo.modules.ReactActivityDelegateWrapper

class ShareActivity : ReactActivity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    // The share module passes over a text that is styled, and takes a text file for a text that is missing.
    val text = intent.getCharSequenceExtra(Intent.EXTRA_TEXT)
    if (text != null) intent.putExtra(Intent.EXTRA_TEXT, text.toString())
    else if (intent.type == "text/plain") intent.type = "text/*"
    super.onCreate(null)
  }

  override fun onResume() {
    super.onResume()
    tellInFront("vorlaShare")
  }

  override fun onPause() {
    tellInFront("vorla")
    super.onPause()
  }

  override fun onDestroy() {
    super.onDestroy()
    // The modules may have tied the device's pickers to this activity. They tie them anew after a host is destroyed,
    // but are told of that only if no other activity has been in front since.
    if (reactHost?.lifecycleState == LifecycleState.BEFORE_RESUME) reactHost?.onHostDestroy()
  }

  /** \`roots.ts\` listens. */
  private fun tellInFront(root: String) {
    reactHost?.currentReactContext?.emitDeviceEvent("rootInFront", root)
  }

  override fun getMainComponentName(): String = "vorlaShare"

  override fun createReactActivityDelegate(): ReactActivityDelegate =
    ReactActivityDelegateWrapper(
      this,
      BuildConfig.IS_NEW_ARCHITECTURE_ENABLED,
      object : DefaultReactActivityDelegate(this, mainComponentName, fabricEnabled) {}
    )
}
`;

const withActivity = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    const others = application.activity.filter(({ $ }) => $['android:name'] !== activity.$['android:name']);
    application.activity = [...others, activity];
    return project;
  });

const withTheme = (config) =>
  withAndroidStyles(config, (project) => {
    // Everything but the transparency is inherited, so the project's styles must define AppTheme.
    const style = {
      $: { name: THEME, parent: 'AppTheme' },
      item: [
        { $: { name: 'android:windowIsTranslucent' }, _: 'true' },
        { $: { name: 'android:windowBackground' }, _: '@android:color/transparent' },
      ],
    };
    const { resources } = project.modResults;
    resources.style = [...resources.style.filter(({ $ }) => $.name !== THEME), style];
    return project;
  });

/** Beside the main activity, whose package it shares. */
const withSource = (config) =>
  withDangerousMod(config, [
    'android',
    async (project) => {
      const main = await AndroidConfig.Paths.getMainActivityAsync(project.modRequest.projectRoot);
      // Written over at each run, so edits made by hand in the generated file are lost.
      writeFileSync(join(dirname(main.path), 'ShareActivity.kt'), sourceOf(project.android.package));
      return project;
    },
  ]);

// Each wrapper registers its step and returns the config; the project's files are touched later,
// when Expo runs the mods.
module.exports = (config) => withSource(withTheme(withActivity(config)));
