#pragma once

#include "framework/game.h"
#include "links/settings.h"
#include "links/url_handler.h"
#include "stage/stage.h"

// What buttons and links do besides changing the screen.
namespace framework {

inline void click(Game& game) { game.soundController.playSound(game.settings.buttonSound); }

inline void hush(Game& game) { game.soundController.stopAllSoundEffects(); }

inline auto sounds(const std::string& sound) {
  return [sound](Game& game, auto&...) { game.soundController.playSound(sound); };
}

// Of the screen that shows.
inline void nextPage(Game& game) { game.screen().nextFrame(); }
inline void previousPage(Game& game) { game.screen().previousFrame(); }

inline auto opens(const std::string& address) {
  return [address](auto&...) { stage::Stage::the().host().openLink(address); };
}
// Another game's page, or its place in one store wherever we are.
inline auto opensGame(const std::string& game) {
  return [game](auto&...) { URLHandler::getGameLink(game); };
}
inline auto opensGooglePlay(const std::string& game) {
  return [game](auto&...) { URLHandler::openGooglePlayBtn(game); };
}
inline auto opensApplePlay(const std::string& game) {
  return [game](auto&...) { URLHandler::openApplePlayBtn(game); };
}
inline const auto opensMoreGames = [](auto&...) { URLHandler::openAPKMoreGames(); };

// --- screens of several games

inline Screen lyingOver(Screen screen) {
  screen.answers = stage::Event::click;
  screen.over = true;
  return screen;
}

struct SiteButtons {
  std::string portal = "btnKRVUrl", heroines = "btnQNWUrl";
};
inline Screen makersPage(const std::string& clip, const SiteButtons& sites = {},
                         const std::vector<Button>& more = {}) {
  Screen page{clip,
              {{"BtnBack", {&Game::goBack, click}},
               {"ourURL", {[](auto&...) { URLHandler::openSiteURL(); }}},
               {sites.portal, {opens(links::portalHome)}},
               {sites.heroines, {opens(links::heroinesSite)}}}};
  page.buttons.insert(page.buttons.end(), more.begin(), more.end());
  return page;
}

}  // namespace framework
