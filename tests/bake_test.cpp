// Runs the programs that make the art on small drawings and sounds.
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "stage/library.h"

namespace {

using std::string;

class BakeTest : public testing::Test {
 protected:
  string folder = testing::TempDir() + "bakeXXXXXX";

  BakeTest() {
    mkdtemp(folder.data());
    setenv("PATH", (BAKERY ":" + string(getenv("PATH"))).c_str(), 1);
  }
  ~BakeTest() override { std::filesystem::remove_all(folder); }

  void write(const string& file, const string& text) { std::ofstream(folder + "/" + file) << text; }
  string read(const string& file) {
    std::ifstream in(folder + "/" + file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
  }
  // What they complain of; empty if all goes well.
  string bake(const string& task) { return run("bake " + task); }
  string record(const string& task) { return run("mksound " + task); }

 private:
  string run(const string& task) {
    const string command = "cd " + folder + " && " + task + " 2> complaint";
    const bool failed = std::system(command.c_str()) != 0;
    return failed ? "failed: " + read("complaint") : read("complaint");
  }
};

TEST_F(BakeTest, PicturesLieAroundTheirOrigin) {
  write("toys.svg", R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="50" height="50">
    <defs><linearGradient id="brick"><stop stop-color="#f00"/></linearGradient></defs>
    <g id="brick" transform="translate(45,20)">
      <rect x="-10" y="-5" width="30" height="10" fill="url(#brick)" opacity=".5"/>
    </g></svg>)svg");
  write("level1.xml", R"(<clips><clip name="Brick_1"><picture is="toys/brick"/></clip></clips>)");
  ASSERT_EQ(bake("pictures toys.svg toys.pack"), "");
  ASSERT_EQ(bake("pack all.pack toys.pack level1.xml"), "");

  const string pack = read("all.pack");
  const stage::Library library(reinterpret_cast<const uint8_t*>(pack.data()), pack.size());
  EXPECT_NE(library.clipArt("Brick_1"), nullptr);
  const stage::Picture* brick = library.picture("toys/brick");
  ASSERT_NE(brick, nullptr);
  EXPECT_EQ(brick->box, (stage::Rect{-10, -5, 30, 10}));
  const stage::Pixels& pixels = brick->pixels();
  EXPECT_EQ(pixels.width, 60);
  EXPECT_EQ(pixels.height, 20);
  for (const uint32_t colour : pixels.colours) ASSERT_EQ(colour, 0x80800000);
}

TEST_F(BakeTest, SaysWhatIsWrongAndWhere) {
  const struct {
    string drawing, complaint;
  } cases[] = {
      {"<g id='ball'>\n<circle r='9'></g>", "toys.svg:3: Start-end tags mismatch"},
      {"<g id='ball'>\n<circle r='9' fill='url(#red)'/></g>", "toys.svg:3: no id=\"red\""},
      {"<g id='ball' transform='scale(2)'><circle r='9'/></g>",
       "toys.svg:2: toys/ball: a top-level group may only"},
      {"<g id='ball'/>", "toys.svg:2: toys/ball: nothing is drawn"},
      {"<circle r='9'/>", "toys.svg: no top-level <g"},
  };
  for (const auto& [drawing, complaint] : cases) {
    write("toys.svg",
          "<svg xmlns='http://www.w3.org/2000/svg' width='50' height='50'>\n" + drawing + "</svg>");
    EXPECT_TRUE(bake("pictures toys.svg toys.pack").starts_with("failed: " + complaint)) << read("complaint");
  }
}

TEST_F(BakeTest, TwoOfANameAreAMistake) {
  std::filesystem::create_directories(folder + "/sounds");
  write("pop.opus", "one"), write("sounds/pop.opus", "another");
  EXPECT_EQ(bake("pack all.pack pop.opus sounds"), "failed: \"pop\" is there twice: rename one\n");

  std::filesystem::create_directories(folder + "/figures");
  write("figures/moves.xml", "<gestures><gesture name='wave'/><gesture name='wave'/></gestures>");
  ASSERT_EQ(bake("pack all.pack figures/moves.xml"), "");
  const string pack = read("all.pack");
  EXPECT_THROW(stage::Library(reinterpret_cast<const uint8_t*>(pack.data()), pack.size()),
               std::runtime_error);
}

TEST_F(BakeTest, AGameSetsTheLevelOfASharedSound) {
  write("names", "");
  write("cast.snd", "[tick]\nlevel 3\nloop 0.2\nsox synth 0.1 sine 900\n");
  write("shared.snd", "[tick] level -6\n");
  write("full.snd", "[tick]\nlevel -6\nloop 0.2\nsox synth 0.1 sine 900\n");
  ASSERT_EQ(record("borrowed names shared.snd cast.snd"), "");
  ASSERT_EQ(record("full names full.snd"), "");
  EXPECT_EQ(read("borrowed/tick.opus"), read("full/tick.opus"));
  EXPECT_NE(read("full/tick.opus"), "");

  write("shared.snd", "[tock] level -6\n");
  EXPECT_EQ(record("borrowed names shared.snd cast.snd"),
            "failed: shared.snd: [tock] has no layers, and no shared sound has its name\n");
}

TEST_F(BakeTest, TunesRepeatTheirParts) {
  const string head = "X:1\nM:4/4\nL:1/8\nQ:1/4=240\nK:C\n%%MIDI program harp\n";
  const string a = "C2E2G4|\n", b = "F2D2C4|\n";
  write("names", "instrument harp 47\n");
  write("parts.abc", head + "%%part A\n" + a + "%%part B\n" + b + "%%play A A B\n%%play A\n");
  write("notes.abc", head + a + a + b + a);
  ASSERT_EQ(record("\"mum's tunes\" names parts.abc"), "");
  ASSERT_EQ(record("\"mum's tunes\" names notes.abc"), "");
  EXPECT_EQ(read("mum's tunes/parts.opus"), read("mum's tunes/notes.opus"));
  EXPECT_NE(read("mum's tunes/notes.opus"), "");

  write("parts.abc", head + "%%part A\n" + a + "%%play A C\n");
  EXPECT_EQ(record("\"mum's tunes\" names parts.abc"), "failed: parts.abc: no part C\n");
}

}  // namespace
