#include "shell/clips.h"

#include "art/shell.h"
#include "framework/fittings.h"
#include "links/settings.h"
#include "stage/stage.h"

namespace shell {

using namespace stage;

namespace {

void startBars(Clip& preloader) {
  preloader.clip("bar1").play();
  preloader.clip("bar").play();
}

void playGame(Clip& bar) {
  Clip* launcher = bar.parent() && bar.parent()->parent() ? bar.parent()->parent()->asClip() : nullptr;
  if (!launcher) return;
  launcher->object("mc2").removeSelf();
  launcher->object("bar").removeSelf();
  Stage::the().newScreen();
}

void letStart(Clip& bar) {
  Object& start = bar.object("start2");
  start.handPointer = true;
  start.on(Event::click, [&bar](Happening&) { playGame(bar); });
}

void beButton(Clip& clip) { clip.handPointer = true; }

void openHeroinesSite(const std::string& window) {
  Stage::the().host().openLink(links::heroinesSite, window);
}

}  // namespace

const Library& clips() {
  static const Library& library = [&]() -> Library& {
    Library& art = shell::art();
    art.script("QVD_Tastrel_preloader_animationpre_79", 12, startBars);
    art.script("Chic_preloader_BarDisplay_sg_gfxprecopy_82", 150, letStart);
    framework::makeLink(art, "Symbol105_78", [] { openHeroinesSite(""); });
    framework::makeLink(art, "babypemsytext_pr_75", [] { openHeroinesSite("_blank"); });
    art.script("buttonspre_89", 1, beButton);
    return art;
  }();
  return library;
}

}  // namespace shell
