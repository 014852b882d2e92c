package kalyra.link

import android.content.Intent
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class LaunchLinkModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("LaunchLink")

    // The activity keeps the intent of the newest link, and would give it again to an app that starts anew in it.
    AsyncFunction("forget") { appContext.currentActivity?.intent = Intent() }
  }
}
