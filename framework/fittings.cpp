#include "framework/fittings.h"

#include <algorithm>
#include <utility>

#include "art/cast.h"
#include "framework/game.h"
#include "links/url_handler.h"
#include "stage/stage.h"

namespace framework {

using stage::Clip;
using stage::Event;
using stage::Happening;

namespace {

// A toggle shows its frame 1 while its sounds are on.
struct Toggle {
  bool State::*off;
  double Volumes::*volume;
  void (SoundController::*setVolume)(double percent);
};
const Toggle music{&State::musicOff, &Volumes::music, &SoundController::setMusicVolume},
    effects{&State::soundOff, &Volumes::effects, &SoundController::setSoundVolume};

void equip(Clip& clip, const Toggle& toggle) {
  if (clip.listens(Event::click)) return;  // back at frame 1
  clip.handPointer = true;
  Game& game = *clip.above<Game>();
  const auto show = [&clip, &game, &toggle] { clip.stopAt(game.state.*toggle.off ? 2 : 1); };
  clip.on(Event::click, [&game, &toggle, show](Happening&) {
    bool& off = game.state.*toggle.off;
    off = !off;
    if (!game.state.Paused)  // resuming sets the volumes
      (game.soundController.*toggle.setVolume)(off ? 0 : game.settings.toggledOn.*toggle.volume);
    show();
  });
  clip.on(Event::tick, [show](Happening&) { show(); });  // there may be another one in a screen above
  show();
}

void lightUpUnderPointer(Clip& button) {
  if (button.listens(Event::rollOver)) return;
  button.on(Event::rollOver, [&button](Happening&) { button.stopAt(2); });
  button.on(Event::rollOut, [&button](Happening&) { button.stopAt(1); });
}

void opensAtAClick(Clip& clip, std::function<void()> open) {
  if (clip.listens(Event::click)) return;  // back at frame 1
  clip.handPointer = true;
  clip.on(Event::click, [open = std::move(open)](Happening&) { open(); });
}

void openSocialPage(const Game& game) {
  if (game.settings.social.empty()) return URLHandler::openFBURL();
  stage::Stage::the().host().openLink(game.settings.social);
}

}  // namespace

void makeLink(stage::Library& art, const std::string& name, std::function<void()> open) {
  art.script(name, 1, [open = std::move(open)](Clip& clip) { opensAtAClick(clip, open); });
}

void equipFittings() {
  static bool done = false;
  if (std::exchange(done, true)) return;
  stage::Library& art = cast::art();

  for (const char* clip : {"SoundSymbol", "LevelSoundSymbol"})
    art.script(clip, 1, [](Clip& toggle) { equip(toggle, music); });
  for (const char* clip : {"SoundSymbol1", "LevelSoundSymbol1"})
    art.script(clip, 1, [](Clip& toggle) { equip(toggle, effects); });

  for (const char* clip : {"InstructionsButton", "CreditsButton", "BackButton", "TitleButton"})
    art.script(clip, 1, lightUpUnderPointer);

  makeLink(art, "LumoLogo", URLHandler::openMainSiteURL);
  makeLink(art, "PortalButton", URLHandler::openMainSiteURL);
  art.script("SocialButton", 1, [](Clip& clip) {
    opensAtAClick(clip, [&game = *clip.above<Game>()] { openSocialPage(game); });
  });

  art.script("FollowingHand", 1, [](Clip& clip) {
    clip.acceptInput(false, false);
    clip.on(Event::tick, [&clip](Happening&) {
      const stage::Stage& stage = stage::Stage::the();
      clip.moveTo(clip.parent()->toOwn(stage.pointer()));
      clip.alpha = std::clamp(1 - (stage.pointerRests() - 9) / 6., 0., 1.);  // lest it hides a smile
    });
  });
}

}  // namespace framework
