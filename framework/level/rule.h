#pragma once

#include <functional>
#include <string>
#include <vector>

namespace framework {

class Level;

// What the player does. Things are children of the level by name; "baby.babyhit" lies inside "baby", and
// "cake#" is any of "cake1", "cake2" and so on.
struct Deed {
  enum class Kind { carry, pick, press, rub } kind;
  std::string thing;       // what is pressed, or what is carried when it counts
  std::string place;       // where it was taken from and flies back to; none: a miss leaves it in hand
  std::string twin;        // what follows the pointer
  std::string target;      // where it must go, or what must be rubbed
  bool pointerIn = false;  // the pointer must lie in the target's box; otherwise box on box will do
  int moves = 0;           // over the target, for rubbing

  // --- only while
  std::string bubble = "hint";  // this bubble asks for it
  std::string hand;             // this hint hand points
  std::string view;             // the level shows this label
  std::string pose, noPose;     // "nurse:saying": somebody shows this, or does not (picking may be earlier)
  bool early = false;           // the wish need not have popped up fully

  // --- besides
  bool free = false;       // neither points nor a step of the bar
  bool keepsWish = false;  // the bubble stays, and the rubbing goes on

  Deed&& to(std::string where) && { return target = std::move(where), std::move(*this); }
  Deed&& into(std::string where) && { return pointerIn = true, target = std::move(where), std::move(*this); }
  Deed&& as(std::string name) && { return twin = std::move(name), std::move(*this); }
  Deed&& askedBy(std::string name) && { return bubble = std::move(name), std::move(*this); }
  Deed&& whilePoints(std::string name) && { return hand = std::move(name), std::move(*this); }
  Deed&& at(std::string label) && { return view = std::move(label), std::move(*this); }
  Deed&& when(std::string who) && { return pose = std::move(who), std::move(*this); }
  Deed&& unless(std::string who) && { return noPose = std::move(who), std::move(*this); }
  Deed&& evenEarly() && { return early = true, std::move(*this); }
  Deed&& withoutPlace() && { return place.clear(), std::move(*this); }
  Deed&& from(std::string where) && { return place = std::move(where), std::move(*this); }
  Deed&& forNothing() && { return free = true, std::move(*this); }
  Deed&& keepingTheWish() && { return keepsWish = true, std::move(*this); }
};

// Picked by a press, it follows the pointer as its twin until the next press. Without a place, only a `pick`
// of its own puts it in hand.
inline Deed carry(const std::string& thing) { return {Deed::Kind::carry, thing, thing, "D" + thing, {}}; }
// The picking alone, where it has conditions or consequences of its own.
inline Deed pick(const std::string& thing) {
  Deed deed{Deed::Kind::pick, thing, thing, "D" + thing, {}};
  deed.free = true;
  return deed;
}
inline Deed press(const std::string& thing) { return {Deed::Kind::press, thing, {}, {}, thing}; }
inline Deed rub(const std::string& where, int moves) {
  Deed deed{Deed::Kind::rub, {}, {}, {}, where};
  deed.moves = moves;
  return deed;
}

// One row of a level's story: while this is wished, that answers it, and this follows. An empty wish asks for
// no bubble.
template <class L>
struct Wish {
  std::string picture;
  Deed deed;
  std::function<void(L&)> then;
};

using Rule = Wish<Level>;

// A level's rows in the order of the story. Rows for the same deed are tried from the top.
template <class L>
class Story {
 public:
  Story(std::initializer_list<Wish<L>> wishes) {
    for (auto& wish : wishes)
      rules_.push_back({wish.picture, wish.deed, [then = wish.then](Level& level) {
                          if (then) then(static_cast<L&>(level));
                        }});
  }
  const std::vector<Rule>& rules() const { return rules_; }

 private:
  std::vector<Rule> rules_;
};

}  // namespace framework
