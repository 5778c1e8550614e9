#include <utility>

#include "games/blinket/level4.h"

using namespace framework;

// The doctor asks for each of the things once, in any order.
struct Step4_Blinket::Test {
  std::string icon, item;  // that begins it, and that gets its tick
  std::string panel;       // of the board; none: it is in the mirror
  std::string question;    // of the doctor's
  std::vector<std::string> things;
};

namespace {

struct Answer {
  std::string sound;
  std::vector<std::string> keys;  // one after the other
};
const std::map<std::string, Answer, std::less<>> rightAnswers = {
    {"one", {"SOUND_ONE", {"one1"}}},
    {"two", {"SOUND_TWO", {"two2"}}},
    {"three", {"SOUND_THREE", {"three3"}}},
    {"four", {"SOUND_FOUR", {"four4"}}},
    {"five", {"SOUND_FIVE", {"five5"}}},
    {"green", {"SOUND_GREEN", {"hitgreen"}}},
    {"orange", {"SOUND_ORANGE", {"hitorange"}}},
    {"yellow", {"SOUND_YELLOW", {"hityellow"}}},
    {"red", {"SOUND_RED", {"hitred"}}},
    {"pink", {"SOUND_PINK", {"hitpink"}}},
    {"Lbl100", {"SOUND_HUNDRED", {"one1", "zero0", "zero0"}}},
    {"Lbl68", {"SOUND_SIXTYEIGHT", {"six6", "eight8"}}},
    {"Lbl7", {"SOUND_SEVEN", {"seven7"}}},
    {"Lbl43", {"SOUND_FOURTYTHREE", {"four4", "three3"}}},
    {"Lbl55", {"SOUND_FIFTYFIVE", {"five5", "five5"}}},
    {"triangle", {"SOUND_TRIANGLE", {"hittriangle"}}},
    {"sqaure", {"SOUND_SQAURE", {"hitsqaure"}}},
    {"circle", {"SOUND_CIRCLE", {"hitcircle"}}},
    {"rect", {"SOUND_RECTANGLE", {"hitrect"}}},
    {"star", {"SOUND_STAR", {"hitstar"}}},
};

const std::vector<std::string> shapes = {"triangle", "sqaure", "circle", "rect", "star"};

std::string anyOf(std::vector<std::string> things) {
  return things[size_t(stage::Stage::the().dice(int(things.size())))];
}

}  // namespace

// Right answers come first: who plays by the story gives those.
Step4_Blinket::Story Step4_Blinket::questions() {
  std::vector<std::string> keys;
  for (const char* digit :
       {"one1", "two2", "three3", "four4", "five5", "six6", "seven7", "eight8", "nine9", "zero0"})
    keys.push_back(std::string("sqrTable.mc.keys.") + digit);
  for (const char* paint : {"green", "orange", "yellow", "red", "pink", "black", "Sky", "Blue", "Extra"})
    keys.push_back(std::string("sqrTable.mc.keys.hit") + paint);
  for (const char* shape : {"triangle", "sqaure", "circle", "rect", "star"})
    keys.push_back(std::string("mirrorMc.mc.keys.hit") + shape);

  Story questions{};
  for (bool right : {true, false})
    for (auto& key : keys)
      std::move(questions).with(Story{{"", press(key).forNothing().provided([key, right](auto& level) {
                                         return level.hears(key) && (!right || level.awaits(key));
                                       }),
                                       [key](auto& level) { level.hear(key); }}});
  return questions;
}

std::string Step4_Blinket::who() const { return in("pemsy"); }

std::string Step4_Blinket::in(const std::string& child) const {
  if (test_->panel.empty()) return "mirrorMc.mc." + child;
  return child == "pemsy" ? child : "sqrTable.mc." + child;
}

void Step4_Blinket::beginTest(const std::string& icon) {
  static const std::vector<Test> tests = {
      {"numberMc", "numberCheckmc", "handNumberAnim", "fingerTalk", {"one", "two", "three", "four", "five"}},
      {"colorMc", "fruitCheckmc", "colorBoxAnim", "fruitColor", {"green", "orange", "yellow", "red", "pink"}},
      {"visualMc",
       "visualCheckmc",
       "visualNumAnim",
       "guessNum",
       {"Lbl100", "Lbl68", "Lbl7", "Lbl43", "Lbl55"}},
      {"shapeMc", "shapeCheckmc", "", "", shapes}};
  test_ = &*std::find_if(tests.begin(), tests.end(), [&](auto& test) { return test.icon == icon; });
  questions_ = test_->things;
  shuffle(questions_);
  if (test_->panel.empty()) {
    clip("mirrorMc").playFrom(2);
    play("SOUND_SWISH");
  } else {
    turn("pemsy", "lookAtDocEye");
    turn("doc", test_->question);
  }
}

void Step4_Blinket::agrees() { turn(who(), "okSay"); }

void Step4_Blinket::hasAgreed() {
  if (test_->panel.empty()) {
    clip("mirrorMc.mc.bubbleDocIcon").playFrom("backToScreen");
    play("SOUND_POPUPDOC");
  } else {
    show(test_->panel);
    play("SOUND_TASKZOOM");
  }
}

void Step4_Blinket::ask() {
  asked_ = questions_.back();
  questions_.pop_back();
  turn(in("mark"), "blank");
  turn(in("asked.mc"), asked_);
  clip(in("asked")).playFrom(2);
  play(test_->panel.empty() ? "SOUND_SHAPEAPPEAR" : "SOUND_APPEARFRUIT");
  if (test_->panel.empty()) offerShapes();
}

// The right one and two others.
void Step4_Blinket::offerShapes() {
  std::vector<std::string> offered = shapes;
  std::erase(offered, asked_);
  shuffle(offered);
  offered.resize(2);
  offered.push_back(asked_);
  shuffle(offered);
  object(in("keys")).visible = true;
  for (auto& shape : shapes) {
    auto& answer = clip(in("keys.hit" + shape));
    const auto place = std::find(offered.begin(), offered.end(), shape);
    answer.visible = place != offered.end();
    answer.y = 130 + 116 * double(place - offered.begin());
    answer.stopAt(1);
    answer.acceptInput(true, false);
  }
}

void Step4_Blinket::isShown() { keys_ = rightAnswers.find(asked_)->second.keys; }

// The second tap of a double one on a digit counts only if that digit comes twice.
bool Step4_Blinket::hears(const std::string& key) const {
  if (keys_.empty() || !has(key) || !shows(who() + ":normal")) return false;
  const bool again = key == lastKey_ && stage::Stage::the().frames() - pressedAt_ <= 12;
  return awaits(key) || !again;
}

bool Step4_Blinket::awaits(const std::string& key) const {
  return !keys_.empty() && key.ends_with("." + keys_.front());
}

void Step4_Blinket::hear(const std::string& key) {
  const bool right = awaits(key);
  lastKey_ = key, pressedAt_ = stage::Stage::the().frames();
  play("SOUND_BUTTONCLICK");
  if (has(in("typed"))) text(in("typed")).text += key.back();
  if (test_->panel == "handNumberAnim") return turn("pemsy", right ? "lookObjectAnim" : "lookWrongObject");
  if (test_->panel.empty() && !right) {
    clip(key).stopAt(2);
    object(key).acceptInput(false, false);
  }
  judge(right);
}

void Step4_Blinket::judge(bool right) {
  if (right) {
    keys_.erase(keys_.begin());
    if (!keys_.empty()) return;
    turn(in("mark"), "right", "SOUND_RIGHTAPPR");
    bar.success();
    turn(who(), "numberTalk");
  } else {
    turn(in("mark"), "wrong", "SOUND_WRONGSELE");
    turn(who(), anyOf({"noSay", "wrongSay", "focusSay"}));
  }
}

void Step4_Blinket::hasReacted() {
  turn(in("mark"), "blank");
  if (has(in("typed"))) text(in("typed")).text.clear();
  isShown();
}

void Step4_Blinket::namesIt() {
  play(rightAnswers.find(asked_)->second.sound);
  if (!test_->panel.empty()) turn("saysMc", asked_);
}

void Step4_Blinket::hasAnswered() {
  turn("saysMc", "blank");
  if (has(in("typed"))) text(in("typed")).text.clear();
  if (!questions_.empty()) return clip(in("asked")).playFrom("leaves");
  if (test_->panel.empty()) {
    object(in("keys")).visible = false;
    return turn(who(), "yeahAnim", "SOUND_HURRAY");
  }
  clearBoard([this] {
    turn("pemsy", "lookAtDocEye");
    turn("doc", "wellDoneSay");
  });
}

void Step4_Blinket::isPraised() {
  rejoice("clap", "SOUND_CLAP", [this] { openList(test_->item); });
}
