#include "framework/game.h"

#include <algorithm>
#include <numeric>
#include <ranges>
#include <set>
#include <stdexcept>

#include "framework/fittings.h"
#include "links/url_handler.h"
#include "stage/stage.h"
#include "stage/things.h"

namespace framework {

using stage::Clip;
using stage::Event;
using stage::Happening;
using stage::Stage;

Game& Step::game() { return *above<Game>(); }

State& Step::state() { return game().state; }

namespace {
// What is missing would leave the stage empty.
void check(const Settings& settings) {
  const auto need = [&](const std::string& clip, const std::string& what) {
    if (!settings.art().clipArt(clip)) throw std::runtime_error(what + ": there is no clip \"" + clip + "\"");
  };
  for (auto& level : settings.levels) need(level.clip, "levels");
  need(settings.welcome.clip, "welcome");
  need(settings.tutorial.clip, "tutorial");
  need(settings.pauseScreen.clip, "pauseScreen");
  need(settings.youWin.clip, "youWin");
}

void bringToLife(const Settings& settings) {
  check(settings);
  std::vector<ClipTable> clips = settings.clips;
  for (auto& level : settings.levels)
    if (const auto played = level.played(); played.clips) clips.push_back(*played.clips);

  std::set<const void*> done;  // levels may share a table
  for (auto& [table, bringToLife] : clips)
    if (done.insert(table).second) bringToLife(table, settings.art());
  for (auto& [clip, open] : settings.links) makeLink(settings.art(), clip, open);
}
}  // namespace

Game::Game(const Settings& settings, State& state)
    : settings(settings), state(state), soundController(settings.art(), settings.musics, settings.effects) {
  equipFittings();
}

double sumOfLevels(const State& state, bool) {
  const auto scores = state.totalScore | std::views::values;
  return std::accumulate(scores.begin(), scores.end(), 0.0);
}

int threeStarsAreBest(double stars) { return stars >= 2 ? 1 : stars > 1 ? 2 : 3; }

int oneStarIsBest(double stars) { return stars <= 0 || stars > 2 ? 3 : stars > 1 ? 2 : 1; }

AnnouncedGame::AnnouncedGame(const std::string& name, const Settings& settings)
    : Announced(
          name, [&settings, this] { return std::make_shared<Game>(settings, state_); },
          [&settings] { bringToLife(settings); }) {}

void Game::setPortal(const std::string& portal) { URLHandler::setPortal(portal); }

void Game::Main() {
  on(Event::tick, [this](Happening&) {
    if (auto* launcher = above<Launcher>()) launcher->GameState = "play";
  });
  on(Event::activate, [this](Happening&) {
    state.gameIsActive = true;
    if (!pauseScreen_) setVolumes(settings.onActivation);
  });
  setVolumes(settings.onEntering);
  createWelcome();
}

void Game::countStars(Clip& stars, int count) {
  stars.on(Event::tick, [this, &stars, count, counted = 0](Happening&) mutable {
    if (!stars.shows("star" + std::to_string(counted + 1))) return;
    if (size_t(counted) < settings.starSounds.size())
      soundController.playSound(settings.starSounds[size_t(counted)]);
    if (++counted == count) stars.stop();
  });
}

void Game::setVolumes(Volumes volumes) {
  if (!state.musicOff) soundController.setMusicVolume(volumes.music);
  if (!state.soundOff) soundController.setSoundVolume(volumes.effects);
}

// --- one screen or level at a time

std::shared_ptr<Clip> Game::makeScreen(const Screen& screen) {
  auto clip = settings.art().make(screen.clip);
  clip->on(screen.answers, [this, &screen, &clip = *clip](Happening& happening) {
    if (clip.has("stars") && clip.clip("stars").playing()) return;  // they are still being counted out
    for (auto& button : screen.buttons) {
      if (button.name != happening.target->name) continue;
      for (auto& action : button.actions) action(*this);
      return;
    }
  });
  return clip;
}

// The pause screen stays on top: a level may go on to the next one below it.
void Game::playTransition(std::shared_ptr<Clip> next) {
  soundController.limitMusic();
  while (!over_.empty()) closeScreen();
  if (screen_) remove(*screen_);
  level_ = nullptr;
  Stage::the().host().showPointer(true);
  screen_ = std::move(next);
  if (screen_) add(screen_, 0);
  Stage::the().newScreen();
}

Clip& Game::show(const Screen& screen) {
  const auto clip = makeScreen(screen);
  if (screen.over) {
    clip->add(std::make_shared<stage::Area>(stage::Rect{0, 0, stage::designWidth, stage::designHeight}), 0);
    over_.push_back(clip);
    add(clip);
    Stage::the().newScreen();
  } else {
    playTransition(clip);
  }
  if (!screen.music.empty()) soundController.playMusic(screen.music);
  return *clip;
}

void Game::closeScreen() {
  remove(*over_.back());
  over_.pop_back();
  Stage::the().newScreen();
}

void Game::clearGraphics() {
  if (level_) {
    soundController.stopCurrentMusic();
    soundController.stopAllSoundEffects();
  }
  playTransition({});
  if (settings.cleared) setVolumes(*settings.cleared);
}

void Game::goBack() { over_.empty() ? createWelcome() : closeScreen(); }

void Game::createWelcome() {
  closePauseScreen();
  if (settings.atTitle) setVolumes(*settings.atTitle);
  soundController.stopAllSoundEffects();
  state.star = state.starCount = 0;
  state.stars.clear();
  state.totalScore.clear();
  show(settings.welcome);
}

void Game::createInstruction() { show(settings.instruction).stopAt(1); }

void Game::createCreditScreen() { show(settings.creditScreen); }

void Game::createSetting() { show(settings.settingsScreen); }

void Game::goHome() {
  if (state.Paused) unpauseGame();
  state.currentLevel = 1;
  createWelcome();
}

const LevelOfGame& Game::levelOfGame() const {
  const int number = state.currentLevel, last = int(settings.levels.size());
  if (number < 1 || number > last)
    throw std::out_of_range("there is no level " + std::to_string(number) + ", only 1 to " +
                            std::to_string(last));
  return settings.levels[size_t(number - 1)];
}

void Game::createTutorial() {
  if (auto* launcher = above<Launcher>(); launcher && state.currentLevel == 1) launcher->showPopup();
  show(settings.tutorial).stopAt(state.currentLevel);
  const auto& music = levelOfGame().cardMusic;
  if (!music.empty()) soundController.playMusic(music);
}

void Game::startGame() {
  if (state.currentLevel <= int(settings.levels.size())) {
    startLevel();
  } else {
    createYouWin();
  }
}

void Game::nextLevel() {
  ++state.currentLevel;
  if (state.currentLevel > int(settings.levels.size()) || levelOfGame().withoutCard) {
    startGame();
  } else {
    createTutorial();
  }
}

void Game::startLevel() {
  clearGraphics();
  const auto& [clip, played, cardMusic, music, withoutCard, view] = levelOfGame();
  const auto level = played().make(*settings.art().clipArt(clip));
  playTransition(level);
  level_ = level.get();
  level->stopAt(1);
  level->init();
  const std::pair<Event, void (Step::*)(Happening&)> heard[] = {
      {Event::press, &Step::onDown}, {Event::release, &Step::onUp},    {Event::move, &Step::onMove},
      {Event::out, &Step::onOut},    {Event::rollOver, &Step::onRoll}, {Event::tick, &Step::onEnter}};
  for (auto [event, tell] : heard)
    level->on(event, [&level = *level, tell](Happening& happening) { (level.*tell)(happening); });
  if (!music.empty()) soundController.playMusic(music);
}

void Game::endLevel(int won) {
  std::string view = "GameLose";
  if (!won) {
    createYouLose();
  } else if (state.currentLevel == int(settings.levels.size())) {
    nextLevel();
    view = "GameWin";
  } else {
    nextLevel();
    view = levelOfGame().view.empty() ? std::to_string(state.currentLevel) : levelOfGame().view;
  }
  if (auto* launcher = above<Launcher>(); launcher && settings.countsLevels) launcher->trackScreen(view);
}

// --- the end

void Game::createYouWin() { showEnd(settings.youWin, true); }

void Game::createYouLose() { showEnd(settings.youLose, false); }

void Game::showEnd(const Screen& screen, bool won) {
  clearGraphics();
  Clip& end = show(screen);
  if (end.has("finalScore"))
    end.text("finalScore").text = std::to_string(int(settings.finalScore(state, won)));
  const auto chapters =
      std::ranges::count_if(state.stars | std::views::values, [](int stars) { return stars > 0; });
  const int rating = settings.rating(state.starCount / std::max(1.0, double(chapters)));
  if (end.has("mySmiley")) end.clip("mySmiley").stopAt(won ? rating : 4);
  if (end.has("stars")) countStars(end.clip("stars"), rating);
  state.currentLevel = 1;
  end.on(Event::tick, [this, frames = 0](Happening&) mutable {
    auto* launcher = above<Launcher>();
    if (++frames >= 60 && launcher) launcher->backBtn_Press();
  });
}

// --- pause

void Game::pauseGame() {
  if (level_ && (!state.isLevelUp || settings.pausesScorePanel) && !pauseScreen_) {
    level_->object("bighand").visible = false;  // the pause screen has its own
    auto still = std::make_shared<stage::Bitmap>(stage::designWidth, stage::designHeight, 0xffffffff, 2);
    still->drawObject(*level_);
    pauseScreen_ = makeScreen(settings.pauseScreen);
    pauseScreen_->add(std::move(still), 0);
    add(pauseScreen_);
    Stage::the().newScreen();
    state.Paused = true;
  }
  soundController.setMusicVolume(0);
  soundController.setSoundVolume(0);
}

void Game::closePauseScreen() {
  if (pauseScreen_) remove(*pauseScreen_), Stage::the().newScreen();
  pauseScreen_.reset();
  state.Paused = false;
}

void Game::unpauseGame() {
  closePauseScreen();
  setVolumes(state.gameIsActive && settings.afterReturn ? *settings.afterReturn : settings.afterPause);
}

void Game::resetAll() {
  closePauseScreen();
  state.currentLevel = 1;
  state.isLevelUp = state.musicOff = state.soundOff = false;
  soundController.stopCurrentMusic();
  soundController.stopAllSoundEffects();
}

}  // namespace framework
