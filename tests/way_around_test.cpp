#include "shell/launcher.h"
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

}  // namespace
