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

Voices Step_Pawsel::pemsysVoices(const std::vector<Voice>& kept) {
  Voices voices{{"SOUND_WATCH", "SOUND_TENSED", "SOUND_SOB"},
                {{"watch*", "SOUND_WATCH"}, {"tense*", "SOUND_TENSED"}, {"sobbing*", "SOUND_SOB"}}};
  for (auto& voice : kept) {
    voices.all.push_back(voice.sound);
    voices.kept.push_back(voice);
  }
  return voices;
}

void Step_Pawsel::swapPlaces(const std::vector<stage::Object*>& things) {
  std::vector<stage::Point> places;
  for (auto* thing : things) places.push_back({thing->x, thing->y});
  shuffle(places);
  for (size_t i = 0; i < things.size(); ++i) things[i]->moveTo(places[i]);
}
