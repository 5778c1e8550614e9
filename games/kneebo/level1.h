#pragma once

#include "games/kneebo/step.h"

// A day in the park, until Pemsy falls and hurts her knee. Her dog has wishes, too.
class Step1_Kneebo : public Step_Kneebo {
 public:
  explicit Step1_Kneebo(const stage::ClipArt& art);

  static const framework::Story<Step1_Kneebo> story;
  static const framework::ClipScripts<Step1_Kneebo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  framework::Wisher dog;

  void birds(const std::string& pose);  // those that come to eat

 private:
  void begin() override;
  void eachFrame() override;
  void orderWishes();

  void sits(const std::string& place, const std::string& pose);  // a clip for each
  void wishNext();
  void rides(const std::string& place, const std::string& pose);
  void hasRidden();
  void wantsDown();
  void dogWishes(const std::string& picture,
                 framework::Bubble::Facing facing = framework::Bubble::Facing::asDrawn);
  void claps(std::function<void()> then);
  void hasThrown();
  void barks();
  void scolds();
  void thinksOfItsBall();
  void comforts();

  // What she still wishes for; the last one comes next.
  std::vector<std::string> wishes = {"h_bouncing", "h_car", "h_milk", "h_frisbee", "h_food"};
};
