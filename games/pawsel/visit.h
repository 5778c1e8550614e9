#pragma once

#include "games/pawsel/step.h"

// A visit to Pemsy's clinic. Lorsa brings a pet in its basket; it is treated, fed and played with, put back
// into the basket and taken home. Each pet has a file of its own, which tells what happens in between.
class Step3_Pawsel : public Step_Pawsel {
 public:
  using Story = framework::Story<Step3_Pawsel>;

  struct Pet {
    const char* name;  // of its icon, of its pictures in baskets, and of what has happened to it
    size_t chapter;
    int barPerSuccess;
    const char* complaint;  // Lorsa's pose; none: she just brings it
    const char* heard;      // while one sees what has happened
    const Story& story;
    void (*arrives)(Step3_Pawsel&);  // its basket is on the counter, and Lorsa has left
  };
  static const Pet cat;
  static const framework::ClipScripts<Step3_Pawsel> clips, catClips;

  explicit Step3_Pawsel(const stage::ClipArt& art);
  const std::vector<framework::Rule>& rules() const override;

  framework::Wisher pemsy;
  framework::Beckoning shaking, glowing;  // what is to be taken, and what is to be done with it
  std::string inBasket;                   // as its frames are called

  // --- the visit
  bool treated(const Pet& pet);
  void offerPets();
  void choose(const Pet& pet);
  void bring(const Pet& pet);
  const Pet& pet() const { return *pet_; }
  void goesHome();  // Lorsa comes for it
  void saysGoodbye();

  // --- what the pets' stories are told with
  void offer(const std::string& food, const std::string& toy);
  void lookClosely(const std::string& closeUp);  // a view of the level
  void backToTheRoom() { stopAt("room"); }

 protected:
  void begin() override;
  void taken() override;
  void pressedBesides(const std::string& thing) override;
  bool staysInHand() const override { return !shows("room"); }  // tools, in a close-up
  size_t chapter() override { return pet_ ? pet_->chapter : 0; }
  void next() override;
  void replay() override;

 private:
  void shakeAnIcon();

  const Pet* pet_ = nullptr;  // none has been chosen yet
  framework::GuidingHand hand_;
  framework::Ending end_;
};
