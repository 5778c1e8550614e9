#include "games/pawsel/step.h"

using namespace framework;

Step_Pawsel::Step_Pawsel(const stage::ClipArt& art, const Numbers& numbers)
    : Level(art,
            {.seconds = numbers.seconds,
             .framesPerSecond = 25,
             .bar = {.every = 1, .run = 0, .jump = numbers.barPerSuccess},
             .bonusPerSecond = numbers.bonusPerSecond,
             .bonusMargin = 100,
             .panelSound = "SOUND_LEVELUP"},
            Picks::whenWished) {}

void Step_Pawsel::swapPlaces(const std::vector<stage::Object*>& things) {
  std::vector<stage::Point> places;
  for (auto* thing : things) places.push_back({thing->x, thing->y});
  shuffle(places);
  for (size_t i = 0; i < things.size(); ++i) things[i]->moveTo(places[i]);
}
