// Measures what drawing costs: bench-painter
#include <chrono>
#include <cstdio>

#include "art/cast.h"
#include "art/shell.h"
#include "stage/painter.h"
#include "stage/stage.h"

using namespace stage;

namespace {

void measure(const char* what, int width, int height, const std::function<void(int)>& change) {
  using Clock = std::chrono::steady_clock;
  constexpr int warmUp = 10, frames = 300;
  Painter painter;
  Pixels window(width, height);
  const Matrix toWindow{width / designWidth, 0, 0, height / designHeight, 0, 0};
  Clock::duration spent{}, worst{};
  double pixels = 0;
  for (int frame = 0; frame < warmUp + frames; frame++) {
    change(frame);
    const auto start = Clock::now();
    const auto& areas = painter.paint(Stage::the().root(), window, toWindow);
    const auto time = Clock::now() - start;
    if (frame < warmUp) continue;
    spent += time, worst = std::max(worst, time);
    for (auto& area : areas) pixels += area.width * area.height;
  }
  const auto microseconds = [](Clock::duration d) {
    return std::chrono::duration<double, std::micro>(d).count();
  };
  const double each = microseconds(spent) / frames;
  std::printf("%-28s %4d x %4d %8.0f us a frame, worst %6.0f, %5.1f %% of a core, %7.0f pixels\n", what,
              width, height, each, microseconds(worst), each * framesPerSecond / 1e4, pixels / frames);
}

}  // namespace

int main() {
  Host host;
  Stage stage(host);
  Object& room = stage.root().make<Object>();
  room.make<Image>(shell::art().picture("menu/background"));

  Library clips(&cast::art());
  clips.readClips(
      R"(<clips><clip name="big" length="20"><pemsy pose="sits" face="happy" does="clap" scale="1.4"/>
                     </clip></clips>)");
  const auto figure = clips.make("big");
  figure->moveTo({400, 270});
  stage.root().add(figure);
  const auto play = [&](int frame) {
    stage.frame();
    figure->rotation = 4 * std::sin(frame * 0.2);
    figure->x = 400 + 10 * std::sin(frame * 0.13);
  };
  for (const auto& [width, height] : {std::pair{800, 480}, {1280, 768}, {1920, 1080}})
    measure("a big figure moves", width, height, play);

  figure->stop();
  const Picture* thing = cast::art().picture("pemsy/hand");
  for (int i = 0; i < 200; i++) {
    auto& image = room.make<Image>(thing);
    image.moveTo({i % 20 * 40.0, i / 20 * 45.0 + 20}), image.rotation = i;
  }
  measure("200 things stand still", 800, 480, [](int) {});
  figure->glow = Glow{};
  measure("one of them glows", 800, 480, [](int) {});
  measure("its glow changes", 800, 480,
          [&](int frame) { figure->glow->strength = 2 + std::sin(frame * 0.3); });
  measure("everything moves", 1920, 1080, [&](int frame) { room.x = frame % 2; });
}
