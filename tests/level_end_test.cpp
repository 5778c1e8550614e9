#include <gtest/gtest.h>

#include "art/cast.h"
#include "framework/game.h"
#include "framework/level/level.h"

namespace {

using namespace framework;

std::string exitTaken, told;

// Begins again in one of several ways, and tells what it does afterwards.
struct Restless : Level {
  explicit Restless(const stage::ClipArt& art)
      : Level(art, {.seconds = 1, .framesPerSecond = 3, .bar = {1, 1}, .bonusPerSecond = 0}) {}

  void begin() override {
    wait.start([this] { does("wait"); });
    after(3, [this] { does("beat"); });
    after(3, [this] { does("second beat"); });
  }
  void timeIsUp() override { does("clock"); }
  void eachFrame() override {
    if (clock.left() == 0) does("frame");
  }
  void does(const std::string& what) {
    play("SOUND");
    told += what + " ";
    if (what == exitTaken) game().startLevel();
  }
  void next() override {}
  const std::vector<Rule>& rules() const override {
    static const std::vector<Rule> always = {{"", rub("anything", 1), {}}};  // something to do
    return always;
  }

  Wait wait{*this, 3};
};

const Settings restless = {
    .art = cast::art, .levels = {{"HowToPlay", level<Restless>}}, .effects = {{"SOUND"}}};

TEST(LevelEnd, NothingRunsOnInALevelThatWasLeft) {
  const std::pair<const char*, const char*> cases[] = {
      {"clock", "clock "},
      {"wait", "clock wait "},
      {"frame", "clock wait frame "},
      {"beat", "clock wait frame beat "},
  };
  for (auto& [exit, expected] : cases) {
    stage::Host host;
    stage::Stage stage(host);
    State state;
    auto& game = stage.root().make<Game>(restless, state);
    exitTaken = exit;
    told.clear();
    game.startLevel();
    for (int i = 0; i < 3; ++i) stage.frame();
    EXPECT_EQ(told, expected);
  }
}

}  // namespace
