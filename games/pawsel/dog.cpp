#include "games/pawsel/visit.h"

using namespace framework;

namespace {

// Whatever is done for him, he stays himself; what is left to do lies on him.
const std::string closeUp = "gorboZoomMc", fur = closeUp + ".gorbo", jar = closeUp + ".jar";
const std::string chooser = closeUp + ".popMc", grill = "grillZoom";

void goOn(Step3_Pawsel& level, const std::string& matter, const std::string& tool) {
  level.turn(fur, matter);
  level.callsFor(tool);
}

// Pests: `nill` or `spider`
Wish<Step3_Pawsel> catching(const std::string& pest) {
  return {"",
          bring("tweezer")
              .into(fur + "." + pest + "#")
              .at(closeUp)
              .when("Dtweezer:empty")
              .keepingIt()
              .forNothing(),
          [pest](auto& level) { level.turn("Dtweezer", pest, "SOUND_CLICK"); }};
}

Wish<Step3_Pawsel> dropping(const std::string& pest) {
  return {"", bring("tweezer").into(jar).at(closeUp).when("Dtweezer:" + pest).keepingIt().forNothing(),
          [pest](auto& level) {
            level.turn("Dtweezer", "waits", "SOUND_REMOVE");
            level.places(jar + "." + pest + "#").front()->asClip()->playFrom(2);
          }};
}

void pestLiesInTheJar(Step3_Pawsel& level) {
  level.turn("Dtweezer", "empty");
  if (!level.places(jar + ".nill#").empty() || !level.places(jar + ".spider#").empty()) return;
  level.bar.success();
  level.carrying.release();
  level.putAway("tweezer");
  goOn(level, "dustAnim", "dryer");
}

// It stays on, in all that is seen of him from now on.
void isDressed(Step3_Pawsel& level, const std::string& wound) {
  level.turn("gorboWears" + wound.substr(5), wound + "-" + std::string(level.clip("Dbandaid").label()));
  if (!level.places(fur + ".wound#").empty()) return level.shaking.start(closeUp + ".bandAid");
  level.shaking.stop();
  level.turn(fur, "happy", "SOUND_SPARKLE");
  level.after(20, [&level] {
    level.backToTheRoom([&level] {
      level.offer("optMc1", "gorboF");
      level.offer("optMc2", "gorboT");
      level.turn("pemsy", "lookLorsa");
      level.turn("gorbo", "jumpAnim");
    });
  });
}

const Step3_Pawsel::Story story = {
    {"wantGorbo", lift("basket", "Dgorbo").keepingTheWish().showingIt(), turns("basket", "pet")},
    {"wantGorbo", bring("gorbo").into("hitChair"),
     [](auto& level) {
       level.turn("gorbo", "barks");
       level.turn("pemsy", "barkDiag");
     }},
    {"clickToStart", press("pemsy"),
     [](auto& level) {
       level.glowing.stop();
       level.turn("pemsy", "treatmentDiag");
     }},
    {"zoomGorbo", press("gorbo"),
     [](auto& level) {
       level.lookClosely(closeUp);
       level.callsFor("tweezer");
     }},

    // His fur: pests, dust, a bath, wounds, band-aids
    {"", pick(closeUp + ".tweezer").at(closeUp).when(fur + ":removeAnim"), {}},
    catching("nill"),
    catching("spider"),
    dropping("nill"),
    dropping("spider"),
    {"", pick(closeUp + ".dryer").at(closeUp).when(fur + ":dustAnim"),
     [](auto& level) {
       level.play("SOUND_DRYER");
       level.glowing.start(fur + ".dust#");
     }},
    {"", rub(fur + ".dust#", 1).as("Ddryer").at(closeUp).everywhere(),
     [](auto& level) {
       level.silence("SOUND_DRYER");
       level.putAway("dryer");
       goOn(level, "woundNormal", "spongeIn");
     }},
    {"",
     press(closeUp + ".spongeIn")
         .at(closeUp)
         .when(fur + ":woundNormal")
         .unless(closeUp + ".spongeIn:dips")
         .forNothing(),
     [](auto& level) {
       level.shaking.stop();
       level.turn(closeUp + ".spongeIn", "dips", "SOUND_DIP");
     }},
    {"", rub(fur + ".bath#", 3).as("Dsponge").at(closeUp).everywhere(),
     [](auto& level) {
       level.play("SOUND_CMPLT");
       level.turn(closeUp + ".spongeIn", "ready");
       level.fly(closeUp + ".spongeIn.sponge");
       goOn(level, "cleanAnim", "anticeptic");
     }},
    {"", pick(closeUp + ".anticeptic").at(closeUp).when(fur + ":cleanAnim"),
     [](auto& level) { level.glowing.start(fur + ".wound#"); }},
    {"", rub(fur + ".wound#", 1).as("Danticeptic").at(closeUp).everywhere("clean"),
     [](auto& level) {
       level.putAway("anticeptic");
       goOn(level, "finalGorbo", "bandAid");
     }},
    Step3_Pawsel::boxOfBandAids(closeUp, fur + ":finalGorbo"),
    Step3_Pawsel::bandAid(closeUp, "green"),
    Step3_Pawsel::bandAid(closeUp, "pink"),
    Step3_Pawsel::bandAid(closeUp, "blue"),
    Step3_Pawsel::bandAid(closeUp, "purple"),
    {"", bring("bandaid").into(fur + ".wound#").at(closeUp).when(chooser + ":shut"),
     [](auto& level, auto& wound) { isDressed(level, wound.name); }},

    // His sausage is grilled before he gets it.
    {"gorboF", press("optMc1"), [](auto& level) { level.lookClosely(grill); }},
    {"",
     carry(grill + ".sausage")
         .into(grill + ".hitGrill")
         .at(grill)
         .when(grill + ":pickSausage")
         .showingIt()
         .showingWhere(),
     [](auto& level) { level.clip(grill).play(); }},
    {"",
     carry(grill + ".torn")
         .into(grill + ".hitGrill")
         .at(grill)
         .when(grill + ":turnSausage")
         .showingIt()
         .showingWhere(),
     [](auto& level) { level.clip(grill).play(); }},
    {"",
     carry(grill + ".torn")
         .into(grill + ".hitGrill")
         .at(grill)
         .when(grill + ":dropSausage")
         .showingIt()
         .showingWhere()
         .forNothing(),
     [](auto& level) {
       level.clip(grill).nextFrame();
       level.give("Dtorn1");
     }},
    {"", bring("torn1").into(grill + ".trayMc").at(grill),
     [](auto& level) {
       level.turn(grill + ".trayMc", "grilled");
       level.putBack(grill + ".torn");
       level.fly(grill + ".torn");
       level.turn("optMc1.mc", "gorboF1");
       level.after(15, [&level] { level.backToTheRoom([&level] { level.asksFor("gorboF1", "optMc1"); }); });
     }},
    {"gorboF1", carry("optMc1").as("Dobject").into("hitTogether"),
     [](auto& level) {
       level.turn("pemsy", "gorboEatAnim");
       level.turn("gorbo", "eats");
     }},
    {"gorboT", carry("optMc2").as("Dobject").into("hitTogether"), turns("pemsy", "gorboTAnim")},

    {"", lift("gorbo").when("gorbo:normal3").showingIt(),
     [](auto& level) {
       level.turn("Dgorbo", "finalGorbo");
       level.turn("gorbo", "blank");
     }},
    {"", bring("gorbo").into("hitTable").when("Dgorbo:finalGorbo"),
     [](auto& level) {
       level.pack("gorbo1");
       level.turn("basket", "gorbo1");
       level.goesHome();
     }},
};

const ClipScripts<Step3_Pawsel> scripts = {
    {"Lorsanormal1Basketdialog2_547",
     {{4, {plays("SOUND_GORBOSTUCK")}}, {39, {stops, turnsTo("normalPet")}}}},
    {"dogbark_616",
     {{1, {plays("SOUND_BARK")}}, {10, {plays("SOUND_BARK")}}, {24, {repeats(2), turnsTo("gorbo")}}}},

    {"bodyBabyDoctor_dog_pamperdialog_474",
     {{1, {plays("SOUND_BARK")}},
      {4, {plays("SOUND_VODONT")}},
      {10, {plays("SOUND_BARK")}},
      {36,
       {stops, turnsTo("normal"),
        [](auto& level) {
          level.turn("gorbo", "normal");
          level.pemsy.wish("clickToStart");
          level.glowing.start("pemsy");  // a hand beside her would hide him
        }}}}},
    {"bodyBabynorDocdial1thermometer_469",
     {{8, {plays("SOUND_VOCAN")}},
      {39, {stops, turnsTo("normal"), [](auto& level) { level.pemsy.wish("zoomGorbo"); }}}}},

    {"Symbol4_823", {{6, {pestLiesInTheJar}}}},
    {"Symbol2_822", {{6, {pestLiesInTheJar}}}},
    {"Mc_Emptylargebowl1ghcopy_680",
     {{11, {stops, turnsTo("empty"), [](auto& level) { level.give("Dsponge"); }}}}},

    {"Mc_Objectverappearpopup_824", {{8, {[](auto&, auto& chooser) { chooser.stopAt("shut"); }}}}},

    {"Mc_Gorbojump_620",
     {{3, {plays("SOUND_JUMP")}},
      {11,
       {stops, turnsTo("finalGorbo"),
        [](auto& level) {
          level.turn("pemsy", "normal");
          level.pemsy.wish("gorboF");
        }}}}},

    {"Mc_GrillmachineZoompopupactivity_988",
     {{7, {plays("SOUND_FIRE"), plays("SOUND_ICONAPPEAR")}},
      {32, {[](auto& level) { level.giveBack(grill + ".torn", grill + ".turning"); }}},
      {43, {silences("SOUND_FIRE")}}}},

    {"bodyBabyDoctorANI_eat_dog_395",
     {{12, {plays("SOUND_EAT")}},
      {65,
       {stops, silences("SOUND_EAT"), turnsTo("normal"),
        [](auto& level) {
          level.turn("gorbo", "finalGorbo");
          level.asksFor("gorboT", "optMc2");
        }}}}},
    {"bodyBabyDoctor_dog_bonetoy_437", {{21, {stops, turnsTo("lookLorsa"), turns("gorbo", "boneJump")}}}},
    {"Gorbopalyjump_618",
     {{4, {plays("SOUND_JUMP")}}, {14, {plays("SOUND_JUMP")}}, {22, {stops, turnsTo("playAnim")}}}},
    {"dog_bone_617",
     {{18, {[](auto& level) {
         level.laugh("pemsy", "laugh", 15, [&level] {
           level.turn("pemsy", "normal");
           level.turn("gorbo", "normal3");
         });
       }}},
      {29, {[](auto&, auto& dog) { dog.playFrom("fr_cnt"); }}}}},
};

}  // namespace

constinit const Step3_Pawsel::Pet Step3_Pawsel::dog = {
    .name = "gorbo",
    .chapter = 3,
    .barPerSuccess = 5,
    .complaint = "gorboFallDiag",
    .heard = "SOUND_FALL",
    .story = story,
    .clips = scripts,
    .arrives =
        [](Step3_Pawsel& level) {
          level.turn("pemsy", "lookBasket");
          level.turn("basket", "barkAnim");
          level.after(10, [&level] {
            level.turn("pemsy", "normal");
            level.pemsy.wish("wantGorbo");
          });
        },
    .tools = {{"Danticeptic", "SOUND_WIPE"}},
};
