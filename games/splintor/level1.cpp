#include "games/splintor/level1.h"

using namespace framework;

namespace {

const auto comesAlong = [](auto& level, auto& pemsy) {
  level.turn("Dbaby", "plain");
  pemsy.stopAt("blank");
};

}  // namespace

const Story<Step1_Splintor> Step1_Splintor::story = {
    // These two in one order or the other
    {"h_book", carry("book").to("sofapemsy"), turns("sofapemsy", "readbook", "SOUND_SHORTLAUGH")},
    {"h_piano", lift("sofapemsy", "Dbaby"), comesAlong},
    {"h_piano", bring("baby").to("droppianopemsy"),
     [](auto& level) {
       level.isAt("pianopemsy", "playpiano");
       level.play("SOUND_PIANO");
     }},
    {"h_sofa", lift("pianopemsy", "Dbaby"), comesAlong},
    {"h_sofa", bring("baby").to("dropsofapemsy"),
     [](auto& level) {
       level.isAt("sofapemsy");
       level.wish("h_book");
     }},

    {"h_askball", lift("sofapemsy", "Dbaby").unless("sofapemsy:blank"), comesAlong},
    {"h_askball", lift("pianopemsy", "Dbaby").unless("pianopemsy:blank"), comesAlong},
    {"h_askball", bring("baby").to("dropballpemsy"),
     [](auto& level) {
       level.isAt("ballpemsy");
       level.wish("h_toy");
     }},
    {"h_toy", carry("toy").to("toy1").orOn("dropballpemsy"),
     [](auto& level) {
       level.turn("toy1", "stand");
       level.wish("h_ball");
     }},
    {"h_ball", carry("ball").to("ballpemsy"), turns("ballpemsy", "throwball")},
    {"h_doll", carry("pickdoll").as("Ddoll").to("ballpemsy"),
     [](auto& level) { level.think("h_paintthink"); }},

    // She draws her doll.
    {"h_paintstand", lift("ballpemsy", "Dbaby"),
     [](auto& level, auto& pemsy) {
       comesAlong(level, pemsy);
       level.turn("Dbaby", "withdoll");
     }},
    {"h_paintstand", bring("baby").to("droppaintpemsy"),
     [](auto& level) {
       level.isAt("paintpemsy");
       level.wish("h_putdoll", "Expnormaldoll");
     }},
    {"h_putdoll", lift("paintpemsy", "Ddoll").keepingTheWish(), turns("paintpemsy", "normal")},
    {"h_putdoll", bring("doll").to("placedoll").orOn("chest"),
     [](auto& level) {
       level.object("tabletoy").visible = true;
       level.wish("h_pen");
     }},
    {"h_pen", carry("pickpen").as("Dpen").to("paintpemsy"), turns("paintpemsy", "lookdoll")},

    // But where are her paints?
    {"h_askdrawer", lift("paintpemsy", "Dbaby"), comesAlong},
    {"h_askdrawer", bring("baby").to("dropdrawerpemsy"),
     [](auto& level) {
       level.isAt("drawerpemsy");
       level.wish("h_drawer");
     }},
    {"h_drawer", press("drawer"),
     [](auto& level) {
       level.turn("drawer", "open", "SOUND_DRAWER");
       level.turn("drawerpemsy", "lookdrawer");
     }},
    {"h_picktable", lift("pillow", "Dpillow1").keepingTheWish(),
     [](auto& level) { level.object("pillow").visible = false; }},
    {"h_picktable", bring("pillow1").to("droptablepemsy"),
     [](auto& level) {
       level.object("pillow11").visible = true;
       level.wish("h_table");
     }},
    {"h_table", lift("drawerpemsy", "Dbaby"), comesAlong},
    {"h_table", bring("baby").to("droptablepemsy"),
     [](auto& level) {
       level.isAt("tablepemsy", "trypick");
       level.play("SOUND_FAILED");
     }},
    {"h_askpick", press("tablepemsy").orOn("paints"), turns("tablepemsy", "trytoe", "SOUND_FAILED")},

    // She has fallen, and wants her mother.
    {"h_askpemsy", lift("tablepemsy", "Dbaby").keepingTheWish(),
     [](auto& level) {
       level.turn("Dbaby", "hurt");
       level.turn("tablepemsy", "blank");
     }},
    {"h_askpemsy", bring("baby").to("mom"), turns("mom", "talk", "SOUND_PAIN")},
    {"", press("btnIcon").when("mom:withpemsy").showingIt(),
     [](auto& level) {
       for (const char* sound : {"SOUND_HIGHLIGHT", "SOUND_PAIN"}) level.silence(sound);
       level.object("btnIcon").visible = false;
       level.lock();
       level.turn("mom", "goout", "SOUND_APPEAR");
     }},
};

const ClipScripts<Step1_Splintor> Step1_Splintor::clips = {
    {"McBabystanding1_69", {}, pemsysVoices()},
    {"Mc_Baby_Withnestcopy3_206", {}, pemsysVoices()},
    {"Mc_Baby_Withnestcopy_157", {}, pemsysVoices()},
    {"Mc_Baby_Withnestcopy2_105", {}, pemsysVoices()},
    {"Mc_Baby_Withnestcopy4_148", {}, pemsysVoices({{"herethere", "SOUND_TENSED"}})},
    {"Mc_Baby_Withnestcopy5_168", {}, pemsysVoices()},

    {"bodyBabynormalsittingsofa_97",
     {{11,
       {repeats(5), silences("SOUND_SHORTLAUGH"), turnsTo("normal"),
        [](auto& level) {
          level.giveBack("book", "sofapemsy");
          level.wishNext();
        }}}}},
    {"bodyBaby3_4normalcopy10_213",
     {{23, {repeats(3), silences("SOUND_PIANO"), turnsTo("normal"), [](auto& level) { level.wishNext(); }}}}},

    // --- bowling
    {"bodyBaby3_4normalcopy2_158",
     {{15, {plays("SOUND_BALLTHROW")}},
      {19, {turns("toy1", "fall")}},
      {30, {turnsTo("sayyes"), plays("SOUND_YES")}}}},
    {"BALL3_165", {{11, {plays("SOUND_PINSFALL"), plays("SOUND_PINSFALLONE"), turnsTo("lie")}}}},
    {"bodyBaby3_4normalcopy4_160", {{13, {[](auto& level) { level.laughAndWish("h_doll"); }}}}},
    {"bodyBaby3_4normalcopy5_161",
     {{12,
       {repeats(4),
        [](auto& level) {
          level.hasThought();
          level.laugh("ballpemsy", "dolllaugh", 48,
                      [&level] { level.wish("h_paintstand", "Expnormaldoll"); });
        }}}}},

    // --- drawing
    {"bodyBaby3_4lookatdollcopy_144", {{16, {[](auto& level) {
                                          if (!level.object("pic").visible)
                                            return level.turn("paintpemsy", "drawpic", "SOUND_PAINT");
                                          level.giveBack("pickpen", "paintpemsy");
                                          level.think("h_colorthink");
                                        }}}}},
    {"bodyBaby3_4normalcopy7_135",
     {{42,
       {silences("SOUND_PAINT"), [](auto& level) { level.object("pic").visible = true; },
        turnsTo("lookdoll")}}}},
    {"bodyBaby3_4normalthinkcopy_138",
     {{12,
       {repeats(4), [](auto& level) { level.hasThought(); }, turnsTo("fingerclap"),
        plays("SOUND_CHUTAKI")}}}},
    {"bodyBaby3_4fingerclap_147",
     {{7, {plays("SOUND_CHUTAKI")}},
      {17, {plays("SOUND_TALK")}},
      {37, {repeats(5, "continuetalk")}},
      {38, {silences("SOUND_TALK")}},
      {40, {[](auto& level) { level.laughAndWish("h_askdrawer"); }}}}},

    // --- looking for the paints
    {"bodyBaby3_4normalcopy11_151",
     {{26, {turns("drawer", "shut"), plays("SOUND_TENSED"), turnsTo("herethere")}}}},
    {"bodyBaby3_4normalcopy12_154", {{34, {silences("SOUND_TENSED"), turnsTo("lookshelf")}}}},
    {"bodyBaby3_4normalontoe_155", {{11, {turnsTo("sayyes"), plays("SOUND_YES")}}}},
    {"bodyBaby3_4yeswithdiag_156",
     {{19, {plays("SOUND_TALK")}},
      {45, {repeats(3, "continuetalk")}},
      {46, {silences("SOUND_TALK")}},
      {48, {[](auto& level) { level.wish("h_picktable"); }}}}},

    // --- on the table
    {"bodyBaby3_4normalcopy15_169", {{21, {repeats(2), turnsTo("gettense")}}}},
    {"bodyBaby3_4normalcopy16_171", {{17, {[](auto& level) { level.wish("h_askpick"); }}}}},
    {"bodyBaby3_4normalcopy17_170", {{11, {repeats(2), turnsTo("falldown")}}}},
    {"bodyBaby3_4normalcopy18_172", {{7, {plays("SOUND_SLIP")}}, {18, {turnsTo("auch")}}}},
    {"bodyauch_178",
     {{6, {plays("SOUND_CALLMOM")}},
      {26,
       {silences("SOUND_CALLMOM"), turnsTo("handcry"), plays("SOUND_CRY"), plays("SOUND_APPEAR"),
        turns("mom", "comein")}}}},

    // --- her mother
    {"MotherHurriesIn",
     {{25,
       {turnsTo("tense"),
        [](auto& level) {
          level.pemsy.bubble.place({362, 186}, Bubble::Facing::mirrored);
          level.pemsy.wish("h_askpemsy");
        }}}}},
    {"momlips_201",
     {{23, {repeats(3, "continuetalk")}},
      {26,
       {turnsTo("withpemsy"), plays("SOUND_HIGHLIGHT"),
        [](auto& level) { level.clip("btnIcon").playFrom(2); }}}}},
    {"momoutcopy_205", {{25, {turnsTo("blank1"), [](auto& level) { level.closingScene.begin(); }}}}},
};

Step1_Splintor::Step1_Splintor(const stage::ClipArt& art)
    : Step_Splintor(art, {.seconds = 240, .bar = {.every = 5, .run = 25}, .closingScene = 20}),
      pemsy(*this, "sofapemsy", 130) {}

void Step1_Splintor::begin() {
  shuffle(order);
  isAt("sofapemsy");
  wishNext();
}

void Step1_Splintor::isAt(const std::string& place, const std::string& pose) {
  pemsy.is(place);
  turn(place, pose);
  pemsy.bubble.placeBeside(object(place));
}

void Step1_Splintor::wish(const std::string& picture, const std::string& pose) {
  turn(pemsy.patience.who, pose);
  pemsy.wish(picture);
}

void Step1_Splintor::wishNext() {
  if (order.empty()) return pemsy.wish("h_askball");
  const std::string next = order.back();
  order.pop_back();
  pemsy.wish(next == "h_book" && pemsy.patience.who == "pianopemsy" ? "h_sofa" : next);
}

void Step1_Splintor::think(const std::string& picture) {
  turn(pemsy.patience.who, "think");
  pemsy.bubble.show(picture);
}

void Step1_Splintor::hasThought() { pemsy.bubble.hide(); }

void Step1_Splintor::laughAndWish(const std::string& picture) {
  laugh(pemsy.patience.who, "laugh", 55, [this, picture] { wish(picture); });
}

// Her mother can't wait either.
void Step1_Splintor::missed() {
  if (pemsy.bubble.visible() && pemsy.bubble.shows("h_askpemsy")) bar.back();
}
