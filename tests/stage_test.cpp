#include "stage/stage.h"

#include <gtest/gtest.h>

#include "stage/library.h"

namespace {

using namespace stage;

class StageTest : public testing::Test {
 protected:
  Host host;
  Stage stage{host};
  Library library;
  std::string told;

  Clip& show(const std::string& clips, const std::string& name, const std::string& as = "it") {
    library.readClips("<clips>" + clips + "</clips>");
    auto clip = library.make(name);
    clip->name = as;
    stage.root().add(clip);
    return *clip;
  }
  Script tells(const std::string& what) {
    return [this, what](Clip&) { told += what + " "; };
  }
  void frames(int count) {
    while (count-- > 0) stage.frame();
  }
  void click(Point p) {
    stage.pointerPresses(p);
    stage.pointerReleases();
  }
  Area& area(Object& holder, const std::string& name, Rect rect) {
    auto& area = holder.make<Area>(rect);
    area.name = name;
    return area;
  }
};

TEST_F(StageTest, OneFrameRunsTweensClipsTicksAndScriptsInThisOrder) {
  library.readClips(R"(<clips><clip name="held" length="2"/>
      <clip name="holder" length="3"><clip is="held" name="held" frames="1-3"/></clip></clips>)");
  library.script("holder", 2, tells("holder"));
  library.script("held", 2, tells("held"));
  auto holder = library.make("holder");
  stage.root().add(holder);
  stage.root().on(Event::move, [&](Happening&) { told += "move "; });
  holder->on(Event::tick, [&](Happening&) { told += "first:" + std::to_string(holder->frame()) + " "; });
  holder->on(Event::tick, [&](Happening&) { told += "second "; });
  stage.tween(*holder, {{&Object::x, 0, 10}}, 0.01, Ease::linear, [&] { told += "tween "; });
  stage.pointerMoves({5, 5});
  stage.frame();
  EXPECT_EQ(told, "move tween first:2 second holder held ");
}

TEST_F(StageTest, GoToPlacesChildrenAndRunsScriptsBeforeItReturns) {
  library.readClips(R"(<clips><clip name="new" length="5"/>
      <clip name="holder"><frame/><frame label="there"><clip is="new" name="new"/></frame><frame/></clip></clips>)");
  library.script("holder", 2, tells("holder"));
  library.script("new", 1, [](Clip& clip) { clip.stop(); });
  auto holder = library.make("holder");
  stage.root().add(holder);
  holder->stopAt("there");
  EXPECT_EQ(told, "holder ");
  EXPECT_FALSE(holder->clip("new").playing());
  holder->clip("new").playFrom(3);
  frames(1);
  EXPECT_EQ(holder->clip("new").frame(), 4);
  holder->stopAt(99);
  EXPECT_EQ(holder->frame(), 3);
  holder->stopAt(-1);
  EXPECT_EQ(holder->frame(), 1);
}

TEST_F(StageTest, TheTargetsScriptHasTheLastWord) {
  Clip& clip = show(R"(<clip name="c" length="6"/>)", "c");
  library.script("c", 3, [](Clip& c) { c.stop(); });
  library.script("c", 4, [](Clip& c) { c.playFrom(5); });
  clip.playFrom(3);
  EXPECT_FALSE(clip.playing());
  clip.stopAt(4);
  EXPECT_EQ(clip.frame(), 5);
  EXPECT_TRUE(clip.playing());
}

TEST_F(StageTest, GoingToTheFrameShownRunsNothingAndKeepsTheChildren) {
  library.readClips(R"(<clips><clip name="held"/>
      <clip name="c" length="4"><clip is="held" name="held" frames="2"/></clip></clips>)");
  library.script("c", 2, [this](Clip& c) {
    told += "two ";
    c.stop();
  });
  auto clip = library.make("c");
  stage.root().add(clip);
  clip->stopAt(2);
  Object* held = clip->find("held");
  clip->playFrom(2);
  EXPECT_EQ(clip->find("held"), held);
  EXPECT_EQ(told, "two ");
  frames(1);
  EXPECT_EQ(clip->frame(), 3);
}

TEST_F(StageTest, ChildrenKeepWhatCodeSetWhileTheirFramesLast) {
  library.readClips(R"(<clips><clip name="held" length="9"/><clip name="c" length="6">
      <clip is="held" name="long" frames="2-4"/><clip is="held" name="always"/></clip></clips>)");
  auto clip = library.make("c");
  stage.root().add(clip);
  clip->stopAt(2);
  clip->clip("long").stopAt(7);
  clip->clip("always").x = 50;
  clip->stopAt(4);
  EXPECT_EQ(clip->clip("long").frame(), 7);
  clip->stopAt(5);
  EXPECT_FALSE(clip->has("long"));
  clip->stopAt(2);
  EXPECT_EQ(clip->clip("long").frame(), 1);
  EXPECT_EQ(clip->clip("always").x, 50);
}

TEST_F(StageTest, ClipsWrapAndLabelsReachForward) {
  Clip& clip = show(R"(<clip name="c"><frame/><frame label="a" length="2"/><frame label="b"/></clip>)", "c");
  std::string labels;
  for (int i = 0; i < 5; ++i, stage.frame()) labels += std::string(clip.label()) + "|";
  EXPECT_EQ(labels, "|a|a|b||");
}

TEST_F(StageTest, AClipAddsTheFramesOfOthersToItsOwn) {
  Clip& clip = show(R"(<clip name="more" length="3"><frame/><frame label="b" length="2"/>
      <area name="ball" width="5" height="5" frames="2-3"><at frame="2" x="0"/><at frame="3" x="100"/></area></clip>
      <clip name="c"><frame label="a"/><frames of="more"/><frame label="c"><area name="cube" width="5" height="5"/></frame>
      </clip>)",
                    "c");
  clip.stopAt("b");
  EXPECT_EQ(clip.frame(), 3);
  EXPECT_EQ(clip.object("ball").x, 0);
  clip.nextFrame();
  EXPECT_EQ(clip.object("ball").x, 100);
  clip.stopAt("c");
  EXPECT_EQ(clip.frame(), clip.length());
  EXPECT_TRUE(clip.has("cube") && !clip.has("ball"));
}

TEST_F(StageTest, KeysMoveAChildUntilCodeDoes) {
  Clip& clip = show(R"(<clip name="c" length="11"><area name="ball" width="5" height="5">
      <at frame="1" y="0"/><at frame="11" y="-100"/></area></clip>)",
                    "c");
  frames(5);
  EXPECT_DOUBLE_EQ(clip.object("ball").y, -50);
  clip.object("ball").y = 7;
  frames(2);
  EXPECT_EQ(clip.object("ball").y, 7);
}

TEST_F(StageTest, NothingRunsOnInWhatWasRemoved) {
  library.readClips(R"(<clips><clip name="inner" length="3"/>
      <clip name="level" length="3"><clip is="inner" name="inner"/></clip></clips>)");
  library.script("level", 2, [this](Clip& level) {
    told += "removes ";
    level.removeSelf();
  });
  library.script("inner", 2, tells("inner"));
  auto level = library.make("level");
  std::weak_ptr<Object> watched = level;
  stage.root().add(level);
  level->on(Event::tick, [&](Happening&) { told += "tick "; });
  stage.tween(level->object("inner"), {{&Object::x, 0, 9}}, 0.05, Ease::linear, [&] { told += "tween "; });
  stage.carry(*level);
  level.reset();
  frames(4);
  EXPECT_EQ(told, "tick removes ");
  EXPECT_EQ(stage.carried(), nullptr);
  EXPECT_TRUE(watched.expired());
}

TEST_F(StageTest, AHandlerMayRemoveTheWholeLevel) {
  Object& level = stage.root().make<Object>();
  level.name = "level";
  Area& button = area(level, "button", {0, 0, 10, 10});
  stage.root().on(Event::press, [&](Happening& h) { told += "root:" + h.target->name + " "; });
  button.on(Event::press, [&](Happening&) { level.removeSelf(); });
  button.on(Event::press, [&](Happening&) { told += "late "; });
  level.on(Event::press, [&](Happening&) { told += "level "; });
  click({5, 5});
  EXPECT_EQ(told, "root:button ");
}

struct InputCase {
  const char* what;
  bool itself, children, visible;
  double alpha;
  const char* target;
};

TEST_F(StageTest, ThePressGoesToTheInnermostThatTakesInput) {
  area(stage.root(), "behind", {0, 0, 100, 100});
  Object& holder = stage.root().make<Object>();
  holder.name = "holder";
  area(holder, "inner", {0, 0, 50, 50});
  area(holder, "instance", {50, 0, 50, 50});
  std::string target;
  stage.root().on(Event::press, [&](Happening& h) { target = h.target->name; });
  const InputCase cases[] = {
      {"both", true, true, true, 1, "inner"},        {"itself", true, false, true, 1, "holder"},
      {"children", false, true, true, 1, "inner"},   {"neither", false, false, true, 1, "behind"},
      {"transparent", true, true, true, 0, "inner"}, {"hidden", true, true, false, 1, "behind"},
  };
  for (auto& c : cases) {
    holder.acceptInput(c.itself, c.children);
    holder.visible = c.visible, holder.alpha = c.alpha;
    click({25, 25});
    EXPECT_EQ(target, c.target) << c.what;
  }
  holder.visible = true;
  holder.acceptInput(true, true);
  click({75, 25});
  EXPECT_EQ(target, "holder") << "what has no name belongs to its holder";
}

TEST_F(StageTest, AClickNeedsPressAndReleaseOnTheSameLivingObject) {
  Area& a = area(stage.root(), "a", {0, 0, 10, 10});
  area(stage.root(), "b", {20, 0, 10, 10});
  stage.root().on(Event::click, [&](Happening& h) { told += h.target->name + " "; });
  stage.pointerPresses({5, 5});
  stage.pointerMoves({25, 5});
  stage.pointerReleases();
  EXPECT_EQ(told, "");
  click({5, 5});
  EXPECT_EQ(told, "a ");
  stage.pointerPresses({5, 5});
  a.removeSelf();
  area(stage.root(), "a", {0, 0, 10, 10});
  stage.pointerReleases();
  EXPECT_EQ(told, "a ");
}

TEST_F(StageTest, ATouchMovesThePointerAndWhatItCarriesFirst) {
  Object& carried = stage.root().make<Object>();
  carried.acceptInput(false, false);
  stage.carry(carried);
  Area& a = area(stage.root(), "a", {0, 0, 100, 100});
  a.on(Event::move, [&](Happening&) { told += "move "; });
  a.on(Event::press, [&](Happening&) { told += carried.x == 30 ? "press " : "too early "; });
  stage.pointerPresses({30, 40});
  EXPECT_EQ(told, "move press ");
  for (double x = 31; x < 40; ++x) stage.pointerMoves({x, 40});
  stage.frame();
  stage.frame();
  EXPECT_EQ(told, "move press move ") << "one move a frame";
}

TEST_F(StageTest, OutRisesBetweenChildrenButRollOutDoesNot) {
  Object& holder = stage.root().make<Object>();
  holder.name = "holder";
  area(holder, "a", {0, 0, 10, 10});
  area(holder, "b", {10, 0, 10, 10});
  for (auto [event, name] :
       {std::pair{Event::out, "out"}, {Event::rollOut, "rollOut"}, {Event::rollOver, "rollOver"}})
    holder.on(event, [&, name = std::string(name)](Happening&) { told += name + " "; });
  for (Point p : {Point{5, 5}, {15, 5}, {95, 5}}) {
    stage.pointerMoves(p);
    stage.frame();
  }
  EXPECT_EQ(told, "rollOver out out rollOut ");
}

TEST_F(StageTest, HitTestsSeeHiddenMirroredAndMissingThings) {
  Object& left = stage.root().make<Object>();
  left.name = "left";
  left.visible = false;
  Area& hit = area(left, "hit", {0, 0, 20, 20});
  Object& mirrored = stage.root().make<Object>();
  mirrored.moveTo({30, 0});
  mirrored.scaleX = -1;
  Area& arm = area(mirrored, "arm", {0, 0, 15, 10});
  EXPECT_TRUE(hit.touches(arm));
  EXPECT_TRUE(left.boxContains({19, 19}));
  EXPECT_TRUE(mirrored.boxContains({16, 5}));
  EXPECT_FALSE(mirrored.boxContains({31, 5}));
  EXPECT_FALSE(stage.root().object("left.nobody").touches(arm));
  EXPECT_FALSE(stage.root().object("nobody").touches(stage.root().object("nobody else")));
  EXPECT_TRUE(stage.missing.contains("left.nobody"));
}

TEST_F(StageTest, ApplicationEventsComeInTheOrderOfListening) {
  Object& first = stage.root().make<Object>();
  Object& second = stage.root().make<Object>();
  second.on(Event::activate, [&](Happening&) { told += "launcher "; });
  first.on(Event::activate, [&](Happening&) { told += "game "; });
  stage.happens(Event::activate);
  first.removeSelf();
  stage.happens(Event::activate);
  EXPECT_EQ(told, "launcher game launcher ");
  second.on(Event::backKey, [](Happening& h) { h.refused = true; });
  EXPECT_TRUE(stage.backKeyPressed());
}

TEST_F(StageTest, TweensEase) {
  Object& o = stage.root().make<Object>();
  stage.tween(o, {{&Object::x, 0, 100}, {&Object::y, 50, 0}}, 0.4, Ease::out);
  frames(6);
  EXPECT_NEAR(o.x, 75, 1e-9);
  frames(6);
  EXPECT_EQ(o.x, 100);
  stage.tween(o, {{&Object::y, -240, 250}}, 0.6, Ease::backOut);
  double highest = -240;
  for (int i = 0; i < 18; ++i, highest = std::max(highest, o.y)) stage.frame();
  EXPECT_GT(highest, 255) << "back-out passes its goal";
  EXPECT_EQ(o.y, 250);
}

TEST_F(StageTest, NewChildrenTakeTheirPlaceInTheDepthOfTheArt) {
  Clip& clip = show(R"(<clip name="c" length="3"><area name="low" frames="2" width="9" height="9"/>
      <area name="middle" width="9" height="9"/><area name="high" frames="2" width="9" height="9"/></clip>)",
                    "c");
  clip.add(std::make_shared<Object>(), 0).name = "by code";
  clip.stopAt(2);
  std::string order;
  for (auto& child : clip.children()) order += child->name + " ";
  EXPECT_EQ(order, "by code low middle high ");
  clip.object("low").swapDepth(clip.object("high"));
  EXPECT_EQ(clip.children().back()->name, "low");
}

TEST_F(StageTest, AClipThatIsWronglyDescribedIsRefusedWithItsNameAndFile) {
  const struct {
    const char *thing, *complaint;
  } cases[] = {{"<picture is='toys/bal'/>", "no picture toys/bal"},
               {"<area frames='x'/>", "\"x\" is no number"},
               {"<area frames='3-'/>", "\"\" is no number"},
               {"<area x='1O'/>", "\"1O\" is no number"},
               {"<area caried='1'/>", "no such attribute as caried"},
               {"<frame><area frames='2'/></frame>", "no such attribute as frames"},
               {"<area><ad frame='2'/></area>", "only <at> belongs here"},
               {"<aera/>", "neither a thing nor a figure"}};
  for (auto& [thing, complaint] : cases) try {
      Library().readClips("<clips><clip name='Kitchen'>" + std::string(thing) + "</clip></clips>",
                          "level7.xml");
      ADD_FAILURE() << thing << " is accepted";
    } catch (const std::runtime_error& e) {
      EXPECT_TRUE(std::string(e.what()).starts_with("level7.xml, clip Kitchen: " + std::string(complaint)))
          << e.what();
    }
}

}  // namespace
