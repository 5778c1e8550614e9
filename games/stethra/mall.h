#pragma once

#include "games/stethra/step.h"

// Shopping. Pemsy's mother names a section, and there one good after the other; some are Pemsy's own wishes.
// Whoever takes them to another section is sent on from there.
class Mall : public Step_Stethra {
 public:
  explicit Mall(const stage::ClipArt& art);

  static const framework::Story<Mall> shopping, amongToys;
  static const framework::ClipScripts<Mall> shoppingClips, amongToysClips;

  Mother mother;
  const std::vector<framework::Wisher*> wishers{&pemsy, &mother};
  framework::KeptBack keptBack{*this, {"goInOutMc.innerBaby.bottle"}};

 protected:
  static constexpr char baby1[] = "goInOutMc.innerBaby.baby1", mom1[] = "goInOutMc.innerBaby.mom1",
                        trolley[] = "goInOutMc.innerBaby.hitTrolly", boy[] = "aisle.boy";

  void enter();
  void shop();  // from now on Pemsy sits in the trolley
  void goTo(const std::string& view);
  virtual void reachCashDesk() = 0;
  void pointAt(const std::string& hand = "");  // and at nothing else

 private:
  struct Section {
    std::string wish, view;
    std::vector<std::string> goods;
  };

  void eachFrame() override;
  void taken() override;
  void returned(const std::string& twin, const std::string& place) override;
  void pressedBesides(const std::string& thing) override;
  std::string twinOf(const std::string& thing) const override;
  bool staysInHand() const override { return refusing(); }

  void nextSection();
  void nextWish();
  void askForSection();
  void askForGood();
  void buy(const std::string& thing);
  void askForTheBill();
  void openSections(bool open);
  bool asksFor(const std::string& wish) const;
  void calm();

  void fillRacks();
  void passRacks();
  void nameGoods();
  void walk();
  void arrive();

  void begForToys();
  void takeTheRattleBack();
  bool refusing() const { return label() == "screen_Fruits" && shows(std::string(baby1) + ":noBabyBag"); }
  void wishLikeTheBoy();
  void offerDoctorSets(bool offered);

  std::vector<Section> sections;  // still to come, the next one last
  Section section;
  std::string good;  // asked for in its section
  std::string destination;
  std::string hand;
  bool toysPromised = false, trolleyKnown = false;
};
