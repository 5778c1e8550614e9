#pragma once

#include "games/tummox/step.h"

// At home in bed: Pemsy is massaged, fed and read to, and in the morning she is well.
class Step4_Tummox : public Step_Tummox {
 public:
  explicit Step4_Tummox(const stage::ClipArt& art);

  static const framework::Story<Step4_Tummox> story;
  static const framework::ClipScripts<Step4_Tummox> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  // A place stays empty until something is put there. While that is in hand the place shows through.
  class Places : public framework::Component {
   public:
    Places(Step4_Tummox& level, std::set<std::string> names);
    void fill(const std::string& name);
    bool filled(const std::string& name) const;
    void work() override;

   private:
    std::string awaiting() const;

    std::set<std::string> names_;
    std::string shown_;  // through
  };

  Places places;

  void read(int page);
  void laughAtTheEnd();

 private:
  void sitsUp(const std::string& pose, const std::string& sound = "");
  void liesDown(const std::string& pose);
  void begin() override;
  void eachFrame() override { nameTool(); }
  bool mayPick() const override { return Level::mayPick() && !pemsy.bubble.shows("water"); }
  void taken() override;
  bool staysInHand() const override;
  void isKissed() override;
  void isPoured() override;

  framework::KeptBack lips_;
};
