#include <gtest/gtest.h>
#include <sys/stat.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <numbers>
#include <sstream>

#include "art/cast.h"
#include "stage/platform/pace.h"
#include "stage/platform/pointer.h"
#include "stage/platform/run.h"
#include "stage/platform/sdl_host.h"
#include "stage/platform/sound.h"

namespace {

using namespace stage;
using namespace std::chrono_literals;

TEST(Limiter, KeepsLoudSoundWithinFullAndItsShape) {
  Limiter limiter;
  float loudest = 0;
  for (int i = 0; i < samplesPerSecond; ++i) {
    const float wave = std::sin(float(i) * 0.05f), limited = limiter(6 * wave);
    ASSERT_LE(std::abs(limited), 1) << i;
    ASSERT_GE(limited * wave, 0) << i;
    if (i > 1000) {
      ASSERT_NEAR(limited, wave, 0.02) << i;
    }
    loudest = std::max(loudest, limited);
  }
  EXPECT_GT(loudest, 0.99);

  for (int i = 0; i < samplesPerSecond; ++i) limiter(0.5f);
  EXPECT_FLOAT_EQ(limiter(0.5f), 0.5f);
}

class PlaybackTest : public testing::Test {
 protected:
  std::shared_ptr<Samples> samples = std::make_shared<Samples>(Samples{{8192, 8192, 16384}, true});

  std::vector<float> mix(Playback& playback, size_t count, bool goesOn) {
    std::vector<float> sum(count);
    EXPECT_EQ(playback.mixInto(sum), goesOn);
    return sum;
  }
};

TEST_F(PlaybackTest, RepeatsAsOftenAsAskedAndEndsSoftly) {
  samples->values.assign(1000, 16384);
  Playback playback(samples, 1, 1);
  EXPECT_EQ(mix(playback, 1100, true), std::vector<float>(1100, 0.5));
  EXPECT_TRUE(playback.sounding());
  const auto end = mix(playback, 1100, false);
  EXPECT_EQ(end[400], 0.5);
  EXPECT_NEAR(end[899], 0, 0.01);
  EXPECT_EQ(end[900], 0);
  EXPECT_FALSE(playback.sounding());
}

TEST_F(PlaybackTest, WaitsForWhatIsNotYetUnpacked) {
  samples->whole = false;
  Playback playback(samples, 0, 1);
  EXPECT_EQ(mix(playback, 4, true), (std::vector<float>{0.25, 0.25, 0.5, 0}));
  samples->values.push_back(-8192);
  EXPECT_EQ(mix(playback, 2, true), (std::vector<float>{-0.25, 0}));
  samples->whole = true;
  EXPECT_EQ(mix(playback, 1, false), std::vector<float>{0});
}

TEST_F(PlaybackTest, ChangesVolumeAndStopsWithoutAJump) {
  samples->values.assign(1000, 16384);
  Playback playback(samples, 0, 0);
  EXPECT_EQ(mix(playback, 100, true), std::vector<float>(100, 0));
  playback.setVolume(1);
  const auto rising = mix(playback, 100, true);
  playback.stop();
  const auto falling = mix(playback, 100, false);
  EXPECT_NEAR(rising.front(), 0, 0.01);
  EXPECT_NEAR(rising.back(), 0.5, 0.01);
  EXPECT_NEAR(falling.front(), 0.5, 0.01);
  EXPECT_NEAR(falling.back(), 0, 0.01);
}

template <class Condition>
bool soon(Condition condition) {
  for (int i = 0; i < 1000 && !condition(); ++i) std::this_thread::sleep_for(5ms);
  return condition();
}

class SoundTest : public testing::Test {
 protected:
  void SetUp() override { setenv("SDL_AUDIODRIVER", "dummy", 1); }
};

TEST_F(SoundTest, PlaysRecordingsSideBySideUntilTheyEndOrAreStopped) {
  Sound sound;
  const Recording& click = *cast::art().recording("click");
  const auto looping = sound.play(click, 9999, 1), once = sound.play(click, 0, 1);
  EXPECT_TRUE(soon([&] { return !once->sounding(); }));
  EXPECT_TRUE(looping->sounding());
  sound.stopAll();
  EXPECT_FALSE(looping->sounding());
}

TEST_F(SoundTest, SurvivesABrokenRecording) {
  Sound sound;
  const uint8_t noise[100] = {'O', 'g', 'g', 'S'};
  const auto broken = sound.play({"broken", noise, sizeof noise}, 9999, 1);
  const auto click = sound.play(*cast::art().recording("click"), 0, 1);
  EXPECT_TRUE(soon([&] { return !click->sounding() && !broken->sounding(); }));
}

TEST_F(SoundTest, IsSilentUntilALoudspeakerIsFound) {
  setenv("SDL_AUDIODRIVER", "missing", 1);
  Sound sound;
  const Recording& click = *cast::art().recording("click");
  EXPECT_TRUE(soon([&] { return !sound.play(click, 0, 1); }));
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  EXPECT_FALSE(sound.play(click, 0, 1)) << "nobody has looked for it";
  sound.tryAgain();
  const auto heard = sound.play(click, 0, 1);
  ASSERT_TRUE(heard);
  EXPECT_TRUE(soon([&] { return !heard->sounding(); })) << "never played to its end";
}

TEST_F(SoundTest, LooksForALoudspeakerAnewBecauseTheOldOneMayBeDead) {
  namespace fs = std::filesystem;
  const fs::path file = fs::temp_directory_path() / ("loudspeaker-" + std::to_string(getpid()));
  const auto playsInto = [&](const std::string& name) {
    setenv("SDL_DISKAUDIOFILE", (file.string() + name).c_str(), 1);
  };
  setenv("SDL_AUDIODRIVER", "disk", 1);
  playsInto("1");
  Sound sound;
  const auto tune = sound.play(*cast::art().recording("click"), 9999, 1);
  EXPECT_TRUE(soon([&] { return fs::exists(file.string() + "1"); }));
  playsInto("2");
  sound.tryAgain();
  EXPECT_TRUE(soon([&] { return fs::exists(file.string() + "2"); }));
  EXPECT_TRUE(tune->sounding());
  for (const char* name : {"1", "2"}) fs::remove(file.string() + name);
}

TEST(Pace, NeitherDriftsNorRushesAfterAStall) {
  const Pace::Time start{};
  Pace pace(30, start);
  Pace::Time now = start;
  for (int i = 0; i < 3000; ++i) now = pace.next(now + (i % 7) * 1ms) + 300us;
  EXPECT_EQ(now - start, 100s + 300us);

  const Pace::Time stalled = now + 5s;
  const Pace::Time next = pace.next(stalled);
  EXPECT_EQ(next, stalled);
  EXPECT_GT(pace.next(next), next + 33ms);
}

class PointerTest : public testing::Test {
 protected:
  Host host;
  Stage stage{host};
  Pointer pointer{stage};
  std::ostringstream told;

  void frames(int count) {
    while (count-- > 0) stage.frame();
  }
  void SetUp() override {
    stage.root().make<Area>(Rect{0, 0, designWidth, designHeight});
    const auto tell = [this](Event event, const char* name) {
      stage.root().on(event, [this, name](Happening& h) { told << name << h.at.x << ' '; });
    };
    tell(Event::press, "press");
    tell(Event::move, "move");
    tell(Event::release, "release");
    tell(Event::click, "click");
  }
};

TEST_F(PointerTest, FollowsTheFirstFingerOnly) {
  pointer.fingerPresses(7, {10, 0});
  pointer.fingerPresses(8, {500, 0});
  pointer.mouseMoves({600, 0});
  pointer.mousePresses({600, 0});
  pointer.fingerMoves(8, {510, 0});
  pointer.fingerReleases(8, {510, 0});
  pointer.fingerMoves(7, {20, 0});
  stage.frame();
  pointer.fingerReleases(7, {30, 0});
  pointer.fingerPresses(9, {40, 0});
  EXPECT_EQ(told.str(), "move10 press10 move20 move30 release30 click30 move40 press40 ");
}

TEST_F(PointerTest, LetsAnotherFingerPlayWhileAThumbRestsOnTheEdge) {
  pointer.fingerPresses(7, {10, 0});
  frames(10);
  pointer.fingerMoves(7, {12, 0});  // thumbs are never quite still
  frames(10);
  told.str("");
  pointer.fingerPresses(8, {500, 0});
  pointer.fingerMoves(7, {11, 0});
  pointer.fingerReleases(8, {500, 0});
  pointer.fingerReleases(7, {11, 0});
  EXPECT_EQ(told.str(), "release12 move500 press500 release500 click500 ");
}

TEST_F(PointerTest, StaysWithTheFingerThatHoldsSomething) {
  Object& ball = stage.root().make<Object>();
  for (const bool takesIt : {true, false}) {  // or drags what was in hand already
    const int taking = stage.root().on(Event::press, [&](Happening&) { stage.carry(ball); });
    pointer.fingerPresses(1, {10, 0});
    if (!takesIt) {
      pointer.fingerReleases(1, {10, 0});
      stage.root().off(taking);
      frames(20);
      pointer.fingerPresses(1, {10, 0});
      pointer.fingerMoves(1, {100, 0});
    }
    frames(20);
    told.str("");
    pointer.fingerPresses(2, {500, 0});
    EXPECT_EQ(told.str(), "");
    pointer.fingerReleases(1, {100, 0});
    stage.root().off(taking);
    stage.drop();
    frames(20);
  }
}

TEST_F(PointerTest, ForgetsWhatWasMeantForTheLastScreen) {
  pointer.mousePresses({10, 0});
  frames(20);
  stage.newScreen();
  pointer.mouseReleases({10, 0});
  frames(4);
  pointer.mousePresses({500, 0});  // nobody has seen the new one yet
  pointer.mouseReleases({500, 0});
  frames(4);
  pointer.mousePresses({300, 0});
  EXPECT_EQ(told.str(), "move10 press10 release10 move500 move300 press300 ");
}

TEST_F(PointerTest, ReleasesOnceAndClicksNothingWhenThePointerIsLost) {
  pointer.lost();
  pointer.mousePresses({10, 0});
  pointer.lost();
  pointer.mouseReleases({10, 0});
  pointer.fingerPresses(1, {20, 0});
  pointer.lost();
  pointer.fingerReleases(1, {20, 0});
  pointer.mousePresses({30, 0});
  EXPECT_EQ(told.str(), "move10 press10 release10 move20 press20 release20 move30 press30 ");
}

TEST(HandPointer, ShowsOverEverythingInsideAButton) {
  struct : Host {
    bool hand = false;
    void showHandPointer(bool now) override { hand = now; }
  } host;
  Stage stage(host);
  auto& button = stage.root().make<Object>();
  button.name = "button";
  button.handPointer = true;
  button.make<Area>(Rect{0, 0, 10, 10});
  stage.root().make<Area>(Rect{10, 0, 10, 10});
  for (const auto& [x, hand] : {std::pair{5, true}, {15, false}, {5, true}, {25, false}}) {
    stage.pointerMoves({double(x), 5});
    stage.frame();
    EXPECT_EQ(host.hand, hand) << x;
  }
  stage.pointerMoves({5, 5});
  stage.frame();
  button.removeSelf();
  stage.frame();
  EXPECT_FALSE(host.hand) << "the button has gone from under the pointer";
}

// The whole program, in a process of its own and without a screen.
int runHeadless(const std::function<void(Stage&)>& begin) {
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  alarm(10);
  return run({"", "", begin});
}

TEST(ProgramDeathTest, EndsAlthoughTheLoudspeakerHangs) {
  const auto pipe = std::filesystem::temp_directory_path() / ("loudspeaker-" + std::to_string(getpid()));
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);  // which nobody reads
  setenv("SDL_AUDIODRIVER", "disk", 1);
  setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
  const auto plays = [](Stage& stage) {
    stage.host().play(*cast::art().recording("click"), 0, 1);
    stage.tween(stage.root(), {}, 0.2, Ease::linear, [&stage] { stage.host().quit(); });
  };
  EXPECT_EXIT(exit(runHeadless(plays)), testing::ExitedWithCode(0), "");
  std::filesystem::remove(pipe);
}

TEST(Links, LeadOnlyToTheWeb) {
  const std::pair<const char*, bool> cases[] = {
      {"http://example.org/a", true}, {"HTTPS://example.org", true},  {"", false},
      {"file:///etc/passwd", false},  {"httpx://example.org", false}, {"--help", false},
  };
  for (const auto& [address, allowed] : cases) EXPECT_EQ(isWebAddress(address), allowed) << address;
}

TEST(Links, OpenOneBrowserForManyPresses) {
  namespace fs = std::filesystem;
  const fs::path folder = fs::temp_directory_path() / ("browser-" + std::to_string(getpid()));
  fs::create_directory(folder);
  std::ofstream(folder / "xdg-open") << "#!/bin/sh\necho \"$1\" >> '" << folder.string() << "/opened'\n";
  fs::permissions(folder / "xdg-open", fs::perms::owner_all);
  setenv("PATH", (folder.string() + ":" + getenv("PATH")).c_str(), 1);

  SdlHost host("");
  for (int press = 0; press < 10; ++press) EXPECT_TRUE(host.openLink("https://example.org/", ""));
  std::this_thread::sleep_for(1s);
  EXPECT_TRUE(host.openLink("https://example.org/later", ""));
  const auto opened = [&] {
    std::ifstream file(folder / "opened");
    return std::string(std::istreambuf_iterator(file), {});
  };
  EXPECT_TRUE(soon([&] { return opened() == "https://example.org/\nhttps://example.org/later\n"; }))
      << opened();
  fs::remove_all(folder);
}

TEST(ViewLog, AddsALineForEachView) {
  const auto file = std::filesystem::temp_directory_path() / ("views-" + std::to_string(getpid()));
  ViewLog("property", file).sendView("Sorbelle");
  ViewLog("property", file).sendView("Sorbelle1");
  std::ifstream lines(file);
  std::string first, second;
  std::getline(lines, first);
  std::getline(lines, second);
  EXPECT_TRUE(first.ends_with("Z\tproperty\tSorbelle")) << first;
  EXPECT_TRUE(second.ends_with("Z\tproperty\tSorbelle1")) << second;
  std::filesystem::remove(file);
}

}  // namespace
