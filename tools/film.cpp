// film GAME LEVEL FOLDER [EVERY [FROM TO]]: plays a level by itself, slowly, and writes every so-manieth
// frame as a picture, and to log.txt each deed and each sound. What jumps or hides a face, is seen here.
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>

#include "stage/painter.h"
#include "tests/recording.h"
#include "tools/played_level.h"
#include "tools/png.h"

namespace {

using namespace stage;

constexpr int rest = 30;  // before each deed, so that what is wished is seen

std::ofstream diary;

void tell(const std::string& what) { diary << std::setw(5) << Stage::the().frames() << " " << what << "\n"; }

struct Sounding : Channel {
  Sounding(const Recording& recording, int repeats)
      : name(recording.name), end(begin + long(secondsOf(recording) * framesPerSecond) * (repeats + 1)) {}
  bool sounding() const override { return Stage::the().frames() < end; }
  void setVolume(double) override {}
  void stop() override {
    if (sounding()) tell("  stop " + name + " after " + seconds(Stage::the().frames() - begin));
    end = 0;
  }
  static std::string seconds(long frames) {
    std::ostringstream text;
    text << std::setprecision(2) << double(frames) / framesPerSecond << " s";
    return text.str();
  }
  const std::string name;
  const long begin = Stage::the().frames();
  long end;
};

struct Listener : Host {
  std::shared_ptr<Channel> play(const Recording& recording, int repeats, double volume) override {
    const auto sounding = std::make_shared<Sounding>(recording, repeats);
    tell("  play " + recording.name + " at " + std::to_string(volume) + " for " +
         (repeats ? "as long as it takes" : Sounding::seconds(sounding->end - sounding->begin)));
    return sounding;
  }
};

}  // namespace

int main(int count, char** words) try {
  if (count != 4 && count != 5 && count != 7)
    throw std::runtime_error("film GAME LEVEL FOLDER [EVERY [FROM TO]]");
  const std::filesystem::path folder = words[3];
  const long every = count > 4 ? std::stol(words[4]) : 6;
  const long from = count > 5 ? std::stol(words[5]) : 0, to = count > 5 ? std::stol(words[6]) : 1000000;
  std::filesystem::create_directories(folder);
  diary.open(folder / "log.txt");

  Listener host;
  Stage stage(host);
  const PlayedLevel played(words[1], words[2]);
  framework::Level* const level = played.level.get();
  const auto show = [&] {
    const long frame = stage.frames();
    if (frame % every || frame < from || frame > to) return;
    Pixels picture(800, 480, 0xffffffff);
    drawOver(stage.root(), picture, {});
    writePng(picture, folder / (std::to_string(100000 + frame).substr(1) + ".png"));
  };
  Player player(*level);
  const auto over = [&] { return !level->onStage() || played.game->state.levelup; };
  player.beforeEachDeed = [&] {
    for (int i = 0; i < rest && !over(); ++i) {
      stage.frame();
      show();
    }
    tell(player.doing());
  };
  for (int frames = 20000; frames > 0 && !over(); --frames) {
    player.win(1);
    show();
  }
  for (int i = 0; i < 60; ++i) {
    stage.frame();
    show();
  }
  std::cout << level->bar.points << " points, " << level->clock.left() << " s left\n";
} catch (const std::exception& e) {
  std::cerr << e.what() << "\n";
  return 1;
}
