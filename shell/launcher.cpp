#include "shell/launcher.h"

#include <algorithm>
#include <iostream>
#include <system_error>

#include "shell/clips.h"
#include "shell/settings.h"

namespace shell {

using namespace stage;

namespace {

// The menu's children that have a name are called like the modules of their games.
std::vector<Clip*> thumbnails(const Object& menu) {
  std::vector<Clip*> games;
  for (auto& child : menu.children())
    if (child->asClip() && child->name != "instance") games.push_back(child->asClip());
  return games;
}

int positionOf(const std::string& game, const Object& menu) {
  const auto games = thumbnails(menu);
  const auto found = std::find_if(games.begin(), games.end(), [&](Clip* one) { return one->name == game; });
  return found == games.end() ? -1 : int(found - games.begin());
}

Host& host() { return Stage::the().host(); }

void sendView(const std::string& screen) {
  if (Analytics* analytics = host().analytics()) analytics->sendView(screen);
}

// The thumbnails twinkle one after the other.
void prepareThumbnails(const Object& menu) {
  const auto games = thumbnails(menu);
  for (size_t i = 0; i < games.size(); ++i) {
    games[i]->handPointer = true;
    Clip& sparkle = games[i]->clip("sparkle");
    sparkle.playFrom(sparkle.length() * int(i + 1) / int(games.size()));
  }
}

}  // namespace

// --- the start

SWCClass::SWCClass(std::filesystem::path moduleFolder)
    : Clip(*clips().clipArt("SWCClass")),
      moduleFolder_(std::move(moduleFolder)),
      btn_Games(object("btn_Games").shared_from_this()),
      btn_back(object("btn_back").shared_from_this()) {
  on(Event::click, [this](Happening& click) { onDown(click); });
  on(Event::press, [this](Happening& press) { answerPress(*press.target); });
  on(Event::release, [this](Happening&) { answerRelease(); });
  sendView("Sorbelle");
  if (host().processor() == "ARM")
    on(Event::orientation, [this](Happening& happening) { onOrientationChanging(happening); });
  on(Event::activate, [this](Happening&) { handleActive(); });
  on(Event::deactivate, [this](Happening&) { callPause(); });
  checkOs();
  on(Event::backKey, [this](Happening& key) { onBackPressed(key); });
  prepareThumbnails(*btn_Games);
  btn_back->handPointer = true;
  handleActive();
}

void SWCClass::checkOs() {
  const Point screen = host().resolution();
  const bool large = screen.x > 1920 || screen.y > 1080;
  scrollRect = large ? Rect{0, 0, 1440, 1080} : Rect{0, 0, designWidth, designHeight};
  showStatus(osType);
}

void SWCClass::handleActive() {
  isActive = true;
  host().keepAwake();
}

void SWCClass::callPause() {
  isActive = false;
  if (loadedObject) loadedObject->pauseGame();
}

void SWCClass::onOrientationChanging(Happening& happening) {
  const auto [now, wanted] = Stage::the().turn;
  const Point screen = host().resolution();
  const bool landscape =
      screen.x > screen.y && (now == Orientation::rotatedLeft || now == Orientation::rotatedRight);
  if (landscape && (wanted == Orientation::standard || wanted == Orientation::upsideDown))
    happening.refused = true;
}

// --- the menu

void SWCClass::onDown(const Happening& click) {
  const std::string& clicked = click.target->name;
  const int position = positionOf(clicked, *btn_Games);
  showStatus(std::to_string(position));
  if (position >= 0) {
    loadSwf(clicked);
  } else if (clicked == "btn_back" && GameState == "play") {
    backBtn_Press();
  } else if (clicked == "btn_back" || clicked == "btn_exit") {
    closeGame();
  } else if (clicked == "btn_settings") {
    GameState = "play";
  } else if (exitScreen && canClick) {
    answerExitScreen(clicked);
  }
}

void SWCClass::showStatus(const std::string& text, bool failure) {
  Text& gtext = this->text("gtext");
  gtext.text = text;
  gtext.colour = failure ? 0xc0392b : 0xff8fb0;  // like the ambulance's stripe: it tells families nothing
  gtext.size = failure ? 20 : 11;
  object("notice").visible = failure;
}

// A pressed button comes closer until it is let go.
constexpr double pressedScale = 1.06;

void SWCClass::answerPress(Object& pressed) {
  const bool button = pressed.handPointer && pressed.name != "instance";  // links have no names
  if (!button || (loadedObject && loadedObject->holds(pressed))) return;
  pressed.scaleX = pressed.scaleY = pressedScale;
  pressed_ = pressed.weak_from_this();
}

void SWCClass::answerRelease() {
  if (const auto pressed = pressed_.lock())
    Stage::the().tween(*pressed, {{&Object::scaleX, pressedScale, 1}, {&Object::scaleY, pressedScale, 1}},
                       0.2, Ease::backOut);
  pressed_.reset();
}

// --- games come and go

void SWCClass::loadSwf(const std::string& name) {
  showStatus(name + ".so");
  if (isLoaded) return;
  classname = name;
  isLoaded = true;
  if (framework::isAnnounced(classname)) return completeHandler();
  constexpr double untilTheTapIsSeen = 0.05;
  Stage::the().tween(*this, {}, untilTheTapIsSeen, Ease::linear, [this] { readModule(); });
}

void SWCClass::readModule() {
  try {
    loadModule(moduleFolder_ / (classname + ".so"));
  } catch (const std::system_error& error) {
    return loadFailed("secrity load failed", error.what());
  } catch (const std::exception& error) {
    return loadFailed("load failed", error.what());
  }
  completeHandler();
}

void SWCClass::completeHandler() try {
  loadedObject = framework::makeGame(classname);
  if (!loadedObject) throw std::runtime_error("The module has no game called " + classname);
  add(loadedObject);
  removeExitScreen();
  btn_Games->removeSelf();
  loadedObject->setPortal(portal);
  host().lookForLoudspeaker();
  loadedObject->Main();
  if (!isActive) loadedObject->pauseGame();
  btn_back->raise();
  GameState = "play";
} catch (const std::exception& error) {
  loadFailed("load failed", error.what());
}

void SWCClass::loadFailed(const std::string& status, const std::string& reason) {
  std::cerr << "Cannot load the specified file. " << reason << std::endl;
  if (loadedObject) {
    host().stopAllSounds();
    loadedObject->removeSelf();
    loadedObject.reset();
  }
  showMenu();
  showStatus(status, true);
  Stage::the().tween(btn_Games->object(classname), {{&Object::rotation, -12, 0}}, 0.6, Ease::backOut);
}

void SWCClass::backBtn_Press() {
  if (loadedObject) {
    loadedObject->clearGraphics();
    loadedObject->resetAll();
    loadedObject->removeSelf();
    loadedObject.reset();
  }
  showMenu();
}

void SWCClass::showMenu() {
  isLoaded = false;
  GameState = "menu";
  if (btn_Games->parent()) return;
  for (Clip* thumbnail : thumbnails(*btn_Games))  // what still moved when the menu went away
    thumbnail->scaleX = thumbnail->scaleY = 1, thumbnail->rotation = 0;
  add(btn_Games, children().size() - 1);
  add(btn_back, btn_Games->index() - 1);
}

void SWCClass::showPopup() { sendView("Sorbelle" + std::to_string(++screenNumber)); }

void SWCClass::trackScreen(const std::string& screen) { sendView("Quillop" + screen); }

// --- the way out

void SWCClass::onBackPressed(Happening& key) {
  key.refused = true;
  if (GameState == "play")
    backBtn_Press();
  else if (!exitScreen)
    openExitScreen("ExitScreen");
  else if (exitScreen->art().name == "ExitDialog")
    removeExitScreen();
}

void SWCClass::openExitScreen(const std::string& clip) {
  exitScreen = clips().make(clip);
  add(exitScreen);
  canClick = false;
  Object& patch = exitScreen->object("blackPatch");
  Object& question = exitScreen->object("exitpopup");
  for (auto& child : question.children()) child->handPointer = child->name != "instance";
  question.x = 400;
  Stage::the().tween(question, {{&Object::y, -240, 250}}, 0.6, Ease::backOut, [this] { canClick = true; });
  Stage::the().tween(patch,
                     {{&Object::x, patch.x, 400}, {&Object::y, patch.y, 240}, {&Object::alpha, 0, 0.9}}, 0.2,
                     Ease::backOut);
  Stage::the().newScreen();
}

void SWCClass::removeExitScreen() {
  if (!exitScreen) return;
  exitScreen->removeSelf();
  exitScreen.reset();
  Stage::the().newScreen();
}

void SWCClass::answerExitScreen(const std::string& clicked) {
  if (clicked == "btnYes" || clicked == "YES!") closeGame(true);
  if (clicked == "btnNo") showPopup();
  if (clicked == "btnNo" || clicked == "NO!") removeExitScreen();
}

void SWCClass::closeGame(bool force) {
  if (force)
    host().quit();
  else if (!exitScreen)
    openExitScreen("ExitDialog");
}

}  // namespace shell
