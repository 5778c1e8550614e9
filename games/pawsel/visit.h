#pragma once

#include "games/pawsel/step.h"

// A visit to Pemsy's clinic. Lorsa brings a pet in its basket; it is treated, fed and played with, put back
// into the basket and taken home. Each pet has a file of its own, which tells what happens in between.
class Step3_Pawsel : public Step_Pawsel {
 public:
  using Story = framework::Story<Step3_Pawsel>;

  struct Tool {
    const char *twin, *sound;  // as it rubs
  };
  struct Pet {
    const char* name;  // of its icon, of its pictures in baskets, and of what has happened to it
    size_t chapter;
    int barPerSuccess;
    const char* complaint;  // Lorsa's pose: "normalPet" where she says nothing
    const char* heard;      // while one sees what has happened
    const Story& story;
    const framework::ClipScripts<Step3_Pawsel>& clips;
    void (*arrives)(Step3_Pawsel&);  // its basket is on the counter, and Lorsa has left
    // --- if they matter to it
    Tool tools[4] = {};
    void (*rubbed)(Step3_Pawsel&) = nullptr;  // in every frame in which something may rub
    void (*painted)(Step3_Pawsel&, stage::Point from, stage::Point to) = nullptr;
    void (*released)(Step3_Pawsel&) = nullptr;  // the finger has left the screen
  };
  static const Pet cat, rabbit, dog, cockatoo;
  static inline const Pet* const pets[] = {&cat, &rabbit, &dog, &cockatoo};
  static const framework::ClipScripts<Step3_Pawsel> clips;

  explicit Step3_Pawsel(const stage::ClipArt& art);
  void onUp(stage::Happening& release) override;
  const std::vector<framework::Rule>& rules() const override;

  framework::Wisher pemsy;
  framework::Beckoning shaking, glowing;  // what is to be taken, and what is to be done with it
  framework::Wait idle;                   // until who does nothing is shown how

  // --- the visit
  bool treated(const Pet& pet);
  void offerPets();
  void choose(const Pet& pet);
  void bring(const Pet& pet);
  const Pet& pet() const { return *pet_; }
  void pack(const std::string& pet);  // into the basket that is carried, whose frames are called like this
  std::string packed() const;
  void goesHome();  // Lorsa comes for it
  void saysGoodbye();

  // --- what the pets' stories are told with
  void offer(const std::string& place, const std::string& thing);      // food at optMc1, toys at optMc2
  void handBack(const std::string& place, const std::string& from);    // onto its mat
  void tidyUp(const std::string& place, const std::string& from);      // what was used leaves with its mat
  void asksFor(const std::string& picture, const std::string& place);  // what is offered there
  void lookClosely(const std::string& closeUp);
  bool looksAt(const std::string& closeUp) const { return label() == closeUp; }
  void backToTheRoom(std::function<void()> then);
  void callsFor(const std::string& tool);  // in a close-up: it begins to shake
  void putAway(const std::string& tool);   // its work is done
  // The box in a close-up, which opens while somebody shows this pose, and the colours to choose from.
  static framework::Wish<Step3_Pawsel> boxOfBandAids(const std::string& closeUp, const std::string& pose);
  static framework::Wish<Step3_Pawsel> bandAid(const std::string& closeUp, const std::string& colour);

 protected:
  void begin() override;
  void eachFrame() override;
  void taken() override;
  void pressedBesides(const std::string& thing) override;
  void returned(const std::string& twin, const std::string& place) override;
  bool staysInHand() const override { return label().ends_with("ZoomMc"); }  // the tools of a treatment
  void rubbed(const framework::Rule& rule, bool touching) override;
  void painted(const framework::Rule& rule, stage::Point from, stage::Point to) override;
  size_t chapter() override { return pet_ ? pet_->chapter : 0; }
  void next() override;
  void replay() override;

 private:
  void shakeAnIcon();
  void zoom(stage::Object& closeUp, double from, double to, std::function<void()> then);

  const Pet* pet_ = nullptr;  // none has been chosen yet
  framework::GuidingHand hand_;
  framework::Ending end_;
};
