#include "games/stethra/level1.h"

using namespace framework;

const Story<Step1_Stethra> Step1_Stethra::wayThere = {
    {"", press("street.car.carDoor").at("home").whilePoints("doorHand"),
     [](auto& level) {
       level.openCar();
       level.pointAt("babyHand");
     }},
    {"", lift("baby").at("home").whilePoints("babyHand"),
     [](auto& level) {
       level.isLifted();
       level.pointAt("seatHand");
     }},
    {"", bring("baby").into("street.car.seat").at("home").whilePoints("seatHand"),
     [](auto& level) { level.drive("toMall"); }},

    {"", press("street.car.carDoor").at("mall").whilePoints("doorHand"),
     [](auto& level) {
       level.openCar();
       level.pointAt("seatHand");
     }},
    {"", lift("street.car.seat", "Dbaby").at("mall").whilePoints("seatHand"),
     [](auto& level) {
       level.clip("street.car.seat").stopAt("empty");
       level.pointAt("groundHand");
     }},
    {"", bring("baby").into("forecourt").at("mall").whilePoints("groundHand"),
     [](auto& level) {
       level.putDown();
       level.pemsy.patience.start();
       level.clip("street.car.carDoor").stopAt(1);
       level.play("SOUND_DOORCLOSE");
       level.clip("btnChoose1").playFrom(2);
     }},
    {"", press("btnChoose1").at("mall").unless("baby:empty"),
     [](auto& level) {
       level.enter();
       level.turn("baby", "normal");
       level.pemsy.bubble.place({596, 280}, Bubble::Facing::mirrored);
       level.pemsy.bubble.show("wantTrolly");
       level.pointAt("babyHand");
     }},

    {"wantTrolly", lift("baby"),
     [](auto& level) {
       level.isLifted();
       level.pointAt("trolleyHand");
     }},
    {"", bring("baby").into(trolley).whilePoints("trolleyHand"),
     [](auto& level) {
       level.pointAt();
       level.shop();
     }},
};

const Story<Step1_Stethra> Step1_Stethra::wayBack = {
    {"wantBill", press("btnCashCou"),
     [](auto& level) {
       level.object("btnCashCou").visible = false;
       level.goTo("screen_Object");
     }},
    {"babyWant", lift(baby1, "Dbaby"),
     [](auto& level) {
       level.isLifted();
       level.turn(mom1, "normal");
       level.pointAt("groundHand");
     }},
    {"", bring("baby").into("baby").at("screen_Object").whilePoints("groundHand"),
     [](auto& level) {
       level.putDown();
       level.mother.patience.start();
       level.object("btnChoose").visible = true;
       level.pointAt("payHand");
     }},
    {"", press("btnChoose").at("screen_Object").whilePoints("payHand"),
     [](auto& level) {
       level.pointAt();
       level.mother.patience.stop();
       level.turn(mom1, "normal");
       level.object("btnChoose").visible = false;
       level.clip("aisle.ladyCashier").stopAt(2);
     }},

    {"", press("street.car.carDoor").at("back").whilePoints("doorHand"),
     [](auto& level) {
       level.openCar();
       level.pointAt("babyHand");
     }},
    {"", lift("baby").at("back").whilePoints("babyHand"),
     [](auto& level) {
       level.isLifted();
       level.pointAt("seatHand");
     }},
    {"", bring("baby").into("street.car.seat").at("back").whilePoints("seatHand"),
     [](auto& level) { level.drive("toHome"); }},
};

const ClipScripts<Step1_Stethra> Step1_Stethra::clips = {
    {"carentercopy_116",
     {{2, {plays("SOUND_CAR")}}, {15, {silences("SOUND_CAR"), [](auto& level) { level.waitForTheDoor(); }}}}},
    {"bgpancopy2_195",
     {{20,
       {silences("SOUND_CAR"),
        [](auto& level) {
          level.stopAt("mall");
          level.clip("street.car.seat").stopAt("normal");
          level.pointAt("doorHand");
        }}}}},
    {"doc_normaltakecard_212",
     {{26, {plays("SOUND_CARD")}},
      {32, {plays("SOUND_MONEY")}},
      {40,
       {stops,
        [](auto& level) {
          level.stopAt("back");
          level.turn("baby", "normal");
          level.after(8, [&level] { level.clip("street").playFrom(2); });
        }}}}},
    {"carentercforste444_512",
     {{2, {plays("SOUND_CAR")}}, {12, {silences("SOUND_CAR"), [](auto& level) { level.waitForTheDoor(); }}}}},
    {"bgpancopy_510", {{20, {[](auto& level) {
                          level.bar.fill();
                          level.showLevelUp();
                        }}}}},
};

const std::vector<Rule>& Step1_Stethra::rules() const {
  static const std::vector<Rule> trip = [] {
    std::vector<Rule> trip;
    for (auto* part : {&wayThere.rules(), &shopping.rules(), &amongToys.rules(), &wayBack.rules()})
      trip.insert(trip.end(), part->begin(), part->end());
    return trip;
  }();
  return trip;
}

void Step1_Stethra::begin() {
  turn("baby", "normal");
  after(10, [this] { clip("street").playFrom(2); });
}

void Step1_Stethra::waitForTheDoor() {
  pointAt("doorHand");
  pemsy.patience.start();
}

void Step1_Stethra::openCar() {
  clip("street.car.carDoor").stopAt(2);
  play("SOUND_DOOROPEN");
  pemsy.patience.restart();
  if (label() != "mall") turn("baby", "normal");
}

void Step1_Stethra::isLifted() {
  turn(pemsy.patience.who, "empty");
  pemsy.patience.stop();
}

void Step1_Stethra::putDown() {
  pointAt();
  pemsy.patience.who = "baby";
  turn("baby", "normal");
}

void Step1_Stethra::drive(const std::string& view) {
  pointAt();
  play("SOUND_DOORCLOSE");
  play("SOUND_CAR");
  stopAt(view);
}

void Step1_Stethra::reachCashDesk() { mother.wish("babyWant"); }
