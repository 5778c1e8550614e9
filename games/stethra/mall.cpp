#include "games/stethra/mall.h"

#include <algorithm>
#include <map>

#include "framework/game.h"

using namespace framework;

namespace {

// The sections lie side by side along the aisle, in this order; the cash desk is at the entrance.
const std::vector<std::string> views = {"screen_Object", "screen_Veg", "screen_Dairy", "screen_Fruits"};

double alongTheAisle(std::string_view view) {
  return 800. * double(std::find(views.begin(), views.end(), view) - views.begin());
}

// What stands on the racks: pieces side by side on a board, counted from above.
enum class Rack { left, right };
struct Goods {
  std::string view, name;
  int pieces;
  Rack rack;
  int board;
};
const std::vector<Goods> allGoods = {
    {"screen_Veg", "cake", 3, Rack::left, 1},      {"screen_Veg", "fruit", 3, Rack::left, 2},
    {"screen_Veg", "cons", 3, Rack::left, 3},      {"screen_Veg", "food", 3, Rack::right, 1},
    {"screen_Veg", "puree", 3, Rack::right, 2},    {"screen_Veg", "formula", 3, Rack::right, 3},

    {"screen_Dairy", "butter", 3, Rack::left, 1},  {"screen_Dairy", "milk", 3, Rack::left, 2},
    {"screen_Dairy", "ice", 3, Rack::left, 3},     {"screen_Dairy", "wcream", 3, Rack::right, 1},
    {"screen_Dairy", "packet", 3, Rack::right, 2}, {"screen_Dairy", "iceCream", 3, Rack::right, 3},

    {"screen_Fruits", "doctor", 3, Rack::left, 1}, {"screen_Fruits", "rail", 2, Rack::left, 2},
    {"screen_Fruits", "ship", 4, Rack::right, 1},  {"screen_Fruits", "doll", 4, Rack::right, 2},
    {"screen_Fruits", "bag", 4, Rack::right, 3},
};

const std::vector<std::string> pemsysWishes = {"water", "iceCream", "doll"};

const std::map<std::string, std::string> signs = {
    {"btnVeg", "screen_Veg"}, {"btnDairy", "screen_Dairy"}, {"btnFruits", "screen_Fruits"}};

// Pieces of a kind are alike, but every bag has its own colour.
std::string kindOf(const std::string& piece) {
  return piece.starts_with("bag") ? piece : piece.substr(0, piece.size() - 1);
}

struct Piece {
  std::string name;
  stage::Point place;  // in the aisle
};
const std::vector<Piece> pieces = [] {
  std::vector<Piece> pieces;
  for (auto& [view, name, count, rack, board] : allGoods) {
    const double step = count > 3 ? 52 : 60, first = rack == Rack::left ? 40 : 760 - (count - 1) * step;
    for (int i = 0; i < count; ++i)
      pieces.push_back(
          {name + std::to_string(i + 1), {alongTheAisle(view) + first + i * step, 12. + 100 * board}});
  }
  return pieces;
}();
const std::vector<Piece> doors = {{"glass1", {alongTheAisle("screen_Dairy") + 12, 74}},
                                  {"glass2", {alongTheAisle("screen_Dairy") + 788, 74}}};

}  // namespace

const Story<Mall> Mall::shopping = {
    {"wantFoodSec", press("screen4.btnVeg").forNothing(), [](auto& level) { level.goTo("screen_Veg"); }},
    {"fr_cake", carry("cake#").into(trolley), [](auto& level) { level.buy("Rcake"); }},
    {"fr_fruit", carry("fruit#").into(trolley), [](auto& level) { level.buy("Rfruit"); }},
    {"fr_formula", carry("formula#").into(trolley), [](auto& level) { level.buy("Rformula"); }},
    {"fr_water", carry("goInOutMc.innerBaby.bottle").into(baby1),
     [](auto& level) { level.turn(baby1, "drinkMilk"); }},

    {"wantMilkSec", press("screen3.btnDairy").forNothing(), [](auto& level) { level.goTo("screen_Dairy"); }},
    {"", press("glass1").at("screen_Dairy").when("glass1:closed").forNothing(),
     [](auto& level) { level.clip("glass1").playFrom(2); }},
    {"", press("glass2").at("screen_Dairy").when("glass2:closed").forNothing(),
     [](auto& level) { level.clip("glass2").playFrom(2); }},
    {"fr_milk", carry("milk#").into(trolley), [](auto& level) { level.buy("Rmilk"); }},
    {"fr_iceCream", carry("iceCream#").into(trolley), [](auto& level) { level.buy("RiceCream"); }},

    {"wantToySec", press("screen2.btnFruits").forNothing(), [](auto& level) { level.goTo("screen_Fruits"); }},
    {"fr_doll", carry("doll#").into(trolley), [](auto& level) { level.buy("Rdoll"); }},
};

const ClipScripts<Mall> Mall::shoppingClips = {
    {"Pemsy_mommain_323", {{8, {[](auto& level, auto& group) {
                              group.stopAt(1);
                              level.arrive();
                            }}}}},

    // They look at what they wish for.
    {"bodyBabynormallefteyecopy_340", {{7, {asks, turnsTo("normal")}}}},
    {"PemsyLooksRight", {{7, {asks, turnsTo("normal")}}}},
    {"momfrontnormalcopy_251", {{8, {asksIn("momHint"), turnsTo("normal")}}}},
    {"MotherLooksRight", {{8, {asksIn("momHint"), turnsTo("normal")}}}},
    {"momfrontsayno_236", {{31, {turnsTo("normal")}}}},

    {"bodyBabynormaldowneyecopy_342", {{7, {stops, [](auto& level) { level.nextWish(); }}}}},
    {"bodyBabynormalsitdrinkmilkcopy2_336",
     {{1, {plays("SOUND_MILK")}},
      {11,
       {repeats(3), stops,
        [](auto& level) {
          level.silence("SOUND_MILK");
          level.giveBack("goInOutMc.innerBaby.bottle", baby1);
          level.nextWish();
        }}}}},

    {.clip = "StandingPemsy", .voices = pemsysVoices()},
    {.clip = "PemsyInTrolley", .voices = pemsysVoices()},
    {.clip = "MotherAtTrolley", .voices = {{"no", "SOUND_NOMOM"}, {"noToySec", "SOUND_NOMOM"}}},
};

Mall::Mall(const stage::ClipArt& art)
    : Step_Stethra(art,
                   {.seconds = 240, .bar = {.every = 5, .run = 20}, .bonusPerSecond = 10, .bubbleDelay = 3}),
      mother(*this, mom1, 2) {
  mother.patience.refusal = {{"normal", "no", "SOUND_NOMOM"}};
  pemsy.calmWishes = {"boydoctorSet1"};
}

// --- on the way

void Mall::enter() {
  stopAt("screen_Object");
  fillRacks();
  openSections(false);
  turn(baby1, "empty");
}

void Mall::shop() {
  pemsy.patience.who = baby1;
  pemsy.bubble.place({444, 244}, Bubble::Facing::asDrawn);
  mother.bubble.place({312, 196}, Bubble::Facing::asDrawn);
  turn(baby1, "normal");
  openSections(true);
  sections = {{"wantFoodSec", "screen_Veg", {"cake", "water", "formula", "fruit"}},
              {"wantMilkSec", "screen_Dairy", {"milk", "iceCream"}},
              {"wantToySec", "screen_Fruits", {"doll", "bag"}}};
  shuffle(sections);
  for (auto& section : sections) shuffle(section.goods);
  nextSection();
}

void Mall::goTo(const std::string& view) {
  destination = view;
  busy = true;
  for (auto* wisher : wishers) wisher->bubble.hide();
  calm();
  pointAt();
  play("SOUND_CLICK");
  clip("goInOutMc").playFrom("fr_back");
}

void Mall::walk() {
  for (auto& good : object("goInOutMc.innerBaby.trolly").children())
    object("goInOutMc.walking.swaying.trolly." + good->name).visible = good->visible;
  constexpr double pace = 44;
  auto& aisle = object("aisle");
  const double left = -alongTheAisle(destination) - aisle.x;
  const bool there = std::abs(left) < 2;
  aisle.x += there ? left : std::clamp(left / 3, -pace, pace);
  passRacks();
  if (!there) return;
  stopAt(destination);
  clip("goInOutMc").playFrom("fr_ahead");
}

void Mall::arrive() {
  busy = false;
  if (label() == views.front()) return reachCashDesk();
  if (label() != section.view) return askForSection();
  if (label() != "screen_Fruits") return askForGood();
  busy = true;
  laugh("laugh", [this] {
    busy = false;
    calm();
    askForGood();
  });
}

// --- what is wished

void Mall::nextSection() {
  section = sections.back();
  sections.pop_back();
  nextWish();
}

void Mall::nextWish() {
  calm();
  const bool toys = section.wish == "wantToySec";
  if (toys && !toysPromised) return begForToys();
  if (!section.goods.empty()) {
    good = section.goods.back();
    section.goods.pop_back();
    return label() == section.view ? askForGood() : askForSection();
  }
  if (toys) return wishLikeTheBoy();
  if (!sections.empty()) return nextSection();
  busy = true;
  after(20, [this] { askForTheBill(); });
}

void Mall::askForSection() { mother.bubble.show(section.wish); }

void Mall::askForGood() {
  const bool pemsys = std::count(pemsysWishes.begin(), pemsysWishes.end(), good);
  const bool right = std::any_of(allGoods.begin(), allGoods.end(), [this](auto& goods) {
    return goods.name == good && goods.rack == Rack::left;  // which is at their right hand
  });
  (pemsys ? pemsy : mother).thinkOf("fr_" + good);
  turn(pemsys ? baby1 : mom1, right ? "rightSide" : "leftSide");
}

void Mall::buy(const std::string& thing) {
  object("goInOutMc.innerBaby.trolly." + thing).visible = true;
  trolleyKnown = true;
  pointAt();
  if (label() == "screen_Dairy")
    for (const char* door : {"glass1", "glass2"}) clip(door).stopAt("closed");
  turn(mom1, "eyeDown");
  turn(baby1, "eyeDown");
}

void Mall::askForTheBill() {
  calm();
  openSections(false);
  object("btnCashCou").visible = true;
  mother.wish("wantBill");
}

void Mall::openSections(bool open) {
  for (const char* sign : {"screen2", "screen3", "screen4"}) object(sign).visible = open;
}

void Mall::pressedBesides(const std::string& thing) {
  const auto sign = signs.find(thing);
  const bool asked = std::any_of(wishers.begin(), wishers.end(), [](auto* wisher) {
    return wisher->bubble.visible() && wisher->bubble.ready();
  });
  if (sign != signs.end() && asked && label() != sign->second) goTo(sign->second);
}

bool Mall::asksFor(const std::string& wish) const {
  return std::any_of(wishers.begin(), wishers.end(), [&](auto* wisher) {
    return wisher->bubble.visible() && wisher->bubble.ready() && wisher->bubble.shows(wish);
  });
}

void Mall::calm() {
  turn(mom1, "normal");
  turn(baby1, "normal");
}

// --- goods

void Mall::fillRacks() {
  const auto& art = game().settings.art();
  const auto make = [&](const std::string& name, const std::string& kind, size_t depth) -> stage::Object& {
    const auto thing = art.make("Goods");
    thing->name = name;
    thing->stopAt(kind);
    return add(thing, depth);
  };
  for (auto& [name, place] : pieces) {
    make(name, kindOf(name), object("glass1").index());
    carrying.leaves[name] = Carrying::Leaves::nothing;
    if (!has(twinOf(name))) make(twinOf(name), kindOf(name), SIZE_MAX).x = -700;
  }
  passRacks();
}

void Mall::passRacks() {
  const double aisle = object("aisle").x;
  for (auto* row : {&pieces, &doors})
    for (auto& [name, place] : *row) object(name).moveTo({aisle + place.x, place.y});
}

std::string Mall::twinOf(const std::string& thing) const { return "D" + kindOf(thing); }

void Mall::nameGoods() {
  auto& label = clip("tool");
  const stage::Object* good = hovered();
  label.visible = good && carrying.leaves.contains(good->name);
  if (!label.visible) return;
  label.clip("goods").stopAt(kindOf(good->name));
  label.moveTo({good->x, good->y + 40});
}

// --- hints

void Mall::pointAt(const std::string& next) {
  if (!hand.empty()) stopPointing(hand);
  hand = next;
  if (!hand.empty()) point(hand);
}

void Mall::taken() {
  if (!trolleyKnown && asksFor("fr_" + carrying.twin().substr(1))) pointAt("trolleyHand");
}

void Mall::returned(const std::string&, const std::string&) { pointAt(); }

void Mall::eachFrame() {
  nameGoods();
  if (!has("goInOutMc")) return;
  if (shows("goInOutMc:AtBack")) walk();
  object("bottleHand").visible = !carrying && asksFor("fr_water");
  object("rattleHand").visible = !carrying && asksFor("wantRattle");
  if (asksFor("doctorSet1")) offerDoctorSets(true);
  if (carrying.twin() == "Dbag2" && !carrying.flying() && !refusing() && asksFor("fr_bag")) {
    turn(mom1, "normal");
    turn(baby1, "noBabyBag", "SOUND_NO");
  }
}
