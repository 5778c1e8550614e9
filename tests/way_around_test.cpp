#include "shell/launcher.h"
#include "stage/platform/pointer.h"
#include "tests/listening_host.h"
#include "tests/tap.h"

namespace {

TEST(WayAround, FromTheMenuThroughAGameAndBackAndInAgain) {
  ListeningHost host;
  stage::Stage stage(host);
  stage.root().make<shell::SWCClass>();
  for (int i = 0; i < 170; ++i) stage.frame();
  const auto shows = [&](const std::string& name) { return findAnywhere(stage.root(), name) != nullptr; };

  tap("start2");
  tap("Molvy");
  for (int i = 0; i < 5; ++i) stage.frame();  // while the module is loaded
  EXPECT_EQ(host.sounding(), "music-welcome:24");

  tap("BtnInstruction");
  tap("soundBn");
  EXPECT_EQ(host.sounding(), "music-welcome:0 click:160");
  tap("BtnBack");
  tap("soundBn");
  tap("soundBnEffects");
  EXPECT_EQ(host.sounding(), "music-welcome:24 click:0");

  tap("BtnPlay");
  tap("btnStart");
  EXPECT_EQ(host.sounding(), "music-ingame1:80 click:0");
  tap("btnPause");
  EXPECT_TRUE(shows("bighand"));
  tap("btnPlay");
  EXPECT_FALSE(shows("btnPlay"));
  EXPECT_EQ(host.sounding(), "music-ingame1:60 click:0");

  tap("btn_back");
  EXPECT_EQ(host.sounding(), "");
  EXPECT_TRUE(shows("Molvy"));
  tap("Molvy");
  EXPECT_EQ(host.sounding(), "music-welcome:24");
  EXPECT_EQ(stage.missing, std::set<std::string>());
}

// Small fingers tap twice or more, and not quite in the same place.
struct SmallFingers : testing::TestWithParam<std::pair<int, stage::Point>> {
  ListeningHost host;
  stage::Stage stage{host};
  stage::Pointer pointer{stage};

  void frames(int count) {
    while (count-- > 0) stage.frame();
  }
  void tapOn(const std::string& name) {
    const auto& [taps, where] = GetParam();
    const stage::Rect box = findAnywhere(stage.root(), name)->boundsOnStage();
    for (int tap = 0; tap < taps; ++tap) {
      const stage::Point at{box.x + box.width * where.x + 15 * (tap % 2), box.y + box.height * where.y};
      pointer.fingerPresses(1, at);
      frames(3);
      pointer.fingerReleases(1, at);
      frames(5);
    }
    frames(30);
  }
};

TEST_P(SmallFingers, NeverReachThroughToTheNextScreen) {
  stage.root().make<shell::SWCClass>();
  frames(170);
  const std::pair<const char*, const char*> way[] = {
      {"start2", "btn_Games"},       {"Splintor", "BtnInstruction"}, {"BtnInstruction", "BtnBack"},
      {"BtnBack", "BtnInstruction"}, {"BtnPlay", "btnStart"},        {"btnStart", "btnPause"},
      {"btnPause", "btnPlay"},       {"btnPlay", "btnPause"},        {"btn_back", "btn_Games"}};
  for (auto& [tapped, leadsTo] : way) {
    tapOn(tapped);
    ASSERT_TRUE(findAnywhere(stage.root(), leadsTo)) << "after " << tapped;
    EXPECT_EQ(stage.carried(), nullptr) << "after " << tapped;
    EXPECT_FALSE(findAnywhere(stage.root(), "exitpopup")) << "after " << tapped;
    EXPECT_EQ(host.opened, std::vector<std::string>()) << "after " << tapped;
  }
}

INSTANTIATE_TEST_SUITE_P(WayAround, SmallFingers,
                         testing::Values(std::pair{2, stage::Point{.5, .5}},
                                         std::pair{3, stage::Point{.5, .5}},
                                         std::pair{4, stage::Point{.6, .85}}),
                         [](auto& tapping) { return "Tap" + std::to_string(tapping.param.first) + "Times"; });

}  // namespace
