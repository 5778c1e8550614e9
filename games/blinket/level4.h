#pragma once

#include "games/blinket/eye-machine.h"
#include "games/blinket/questions.h"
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
  Board board{*this};
  Questions questions{*this, board};
  EyeMachine machine{*this};

  // --- the eye drops, and what Pemsy gets at last
  bool waits(const std::string& thing) const;  // to be taken
  void serve(const std::string& things);
  void trayIsThere();
  void eyesAreWet();
  void eyesAreDry();
  void lifted(const std::string& thing);

  // --- the menu and the list of what is done
  bool offers(const std::string& icon) const;
  void choose(const std::string& icon);
  void openList(const std::string& item = "");  // which gets its tick
  void listIsOpen();
  void hasTicked();
  void closeList();
  void listIsShut();

  // --- after a test
  void tellsWhatSheSaw();
  void hasToldWhatSheSaw();
  void isPraised();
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
  void showCloseButton();

  framework::Beckoning shaking_;
  std::set<std::string> chosen_, done_;  // icons and items
  std::string ticking_;
  bool hasClosedList_ = false;
};
