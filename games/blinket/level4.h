#pragma once

#include <optional>

#include "games/blinket/step.h"

// Eye drops, and then five tests in any order. In four of them the doctor asks for one thing after the other
// and Pemsy answers what the player shows her; in the fifth she looks into the eye machine.
class Step4_Blinket : public Step_Blinket {
 public:
  using Story = framework::Story<Step4_Blinket>;
  explicit Step4_Blinket(const stage::ClipArt& art);

  static const Story story;
  static const framework::ClipScripts<Step4_Blinket> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  GrownUp mother, doctor;

  // --- the eye drops, and what Pemsy gets at last
  bool waits(const std::string& thing) const;  // to be taken
  void bring(const std::string& things);
  void trayIsThere();
  void eyesAreWet();
  void eyesAreDry();
  void lifted(const std::string& thing);

  // --- the menu and the list of what is done
  bool offers(const std::string& icon) const;
  void choose(const std::string& icon);
  void boardStands();
  void boardIsClear();
  void openList(const std::string& item = "");  // which gets its tick
  void listIsOpen();
  void hasTicked();
  void closeList();
  void listIsShut();

  // --- questions and answers
  static Story questions();
  bool hears(const std::string& key) const;  // an answer, right or wrong
  bool awaits(const std::string& key) const;
  void hear(const std::string& key);
  void judge(bool right);
  void agrees();
  void hasAgreed();
  void ask();
  void isShown();
  void namesIt();
  void hasAnswered();
  void hasReacted();
  void isPraised();

  // --- the eye machine
  static Story eyeMachine();
  struct Arrow {
    std::string name;
    int x, y;
  };
  void machineComes();
  void machineIsThere();
  void asksToCover(const std::string& button);
  bool asksFor(const std::string& button) const { return covers_ == button; }
  void cover(const std::string& button);
  bool steers() const;
  bool leadsThere(const Arrow& arrow) const;
  void steer(const Arrow& arrow);
  void pictureIsClear();
  void tellsWhatSheSaw();
  void hasToldWhatSheSaw();

  void highFive(const std::string& pose);
  void rejoice(const std::string& pose, const std::string& sound, std::function<void()> then);
  void end();

 private:
  void begin() override;
  void eachFrame() override;
  void rubbed(const framework::Rule& rule, bool touching) override;
  void shake(const std::string& thing);
  void showMenu();
  void lightIcons();
  bool over(const std::string& icon) const;
  void clearBoard(std::function<void()> then);
  void show(const std::string& panel);
  void beginTest(const std::string& icon);
  void offerShapes();
  void showCloseButton();
  void move(const Arrow& arrow);
  void release();
  std::string who() const;  // Pemsy, or her reflection
  std::string in(const std::string& child) const;

  framework::Beckoning shaking_;
  std::set<std::string> chosen_, done_;  // icons and items
  std::string ticking_;
  bool hasClosedList_ = false;
  std::function<void()> cleared_;

  struct Test;
  const Test* test_ = nullptr;
  std::vector<std::string> questions_;  // the last one is next
  std::string asked_;
  std::vector<std::string> keys_;  // still to be pressed for it
  std::string lastKey_;
  long pressedAt_ = 0;

  std::vector<std::string> eyes_;  // still to be tested
  std::string covers_;
  std::optional<Arrow> held_;  // the arrow under the finger
};
